#pragma once

#include <memory>
#include <unordered_map>

#include "Batch.h"

// Covers triangles with pictures. The only place that talks to OpenGL ES; it needs a window's drawing context.
// Frames are drawn into a picture of their own size, which is then shown in the window and can be read at any time.
// Where a processor draws and the window has that size, they are drawn into the window itself, which spares a copy:
// then they can only be read before they are shown.
class GraphicsCard {
public:
    // None, and a message, when the context can't do what we need.
    static std::unique_ptr<GraphicsCard> Create();
    ~GraphicsCard();
    // None without a display.
    static GraphicsCard* Current();

    // None while the window is hidden.
    void SetWindowSize(int width, int height);
    void BeginFrame(int width, int height);
    // Begins another part of the window, in shares of its size from the lower left.
    void SetViewport(const Rect& part);
    void Fill(const Color& color);
    void Draw(const Batch& batch, const Matrix4& viewProjection);
    void EndFrame();

    // Stretches the last frame over the window.
    void ShowFrame();
    Image ReadFrame() const;
    // The draw calls of the last frame.
    int CallCount() const { return callCount; }

    // Its file is to be read, and sent between two frames if it isn't drawn before.
    void Expect(const Texture& texture);
    void Forget(const Texture& texture);

private:
    struct SentTexture {
        unsigned name = 0;
        unsigned version = 0;
        Texture::Filter filter{};
        bool repeats = false;
        size_t size = 0;
        int lastFrame = 0;  // that showed it, or is expected to
    };
    // Where a frame is drawn: first with several samples a pixel for smooth edges, then as a plain picture. A processor
    // draws the plain one at once, in little more than half the time: nearly all edges are smooth in the art itself.
    struct Canvas {
        unsigned samples = 0, samplesColor = 0, samplesMask = 0;
        unsigned picture = 0, pictureColor = 0;  // none: that is the window
        int width = 0, height = 0;
    };

    struct Program {
        unsigned name = 0;
        int viewProjectionPlace = 0;

        bool Create(const char* pixelShader);
    };

    GraphicsCard() = default;
    bool FitsWindow(int width, int height) const;
    void CreateCanvas(int width, int height);
    void DeleteCanvas();
    void Use(const Batch::Look& look);
    void UseMask(Material::Mask mask);
    void Bind(const Texture* texture, int unit);
    void Send(const Texture& texture, SentTexture& sent);
    void MakeRoom(size_t size);
    void ReadAhead(const Batch& batch);
    void ReadAhead();
    void SendAhead();

    bool isProcessor = false;  // there is no card: Mesa draws with the processor
    Program usual, rare;       // the rare one writes masks and multiplies a second texture in
    int writesMaskPlace = 0, hasSecondTexturePlace = 0;
    unsigned vertexBuffer = 0, indexBuffer = 0, arrangement = 0;
    Canvas canvas;
    int windowWidth = 0, windowHeight = 0;
    std::unordered_map<int32_t, SentTexture> textures;  // by the number of the texture
    std::vector<const Texture*> expected;
    int frame = 0;
    std::unique_ptr<Texture> white;
    bool isMaskUsed = false;
    int callCount = 0;
};
