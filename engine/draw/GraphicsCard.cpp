/*
 * Draws batches with OpenGL ES and keeps the textures they need on the card. A frame runs from
 * BeginFrame through SetViewport, Fill and Draw for each camera to EndFrame; ShowFrame then copies
 * it into the window, unless it was drawn there directly. Textures announced by Expect are read
 * ahead and sent at the end of frames, while Bind sends at once what is still lacking. The frame
 * number stamped on each texture decides what MakeRoom may throw out.
 */
#include "GraphicsCard.h"

#include <GLES3/gl3.h>

#include <cstddef>

#include "Log.h"

namespace {

// Doesn't own the card: Create sets it and the destructor clears it.
GraphicsCard* currentCard = nullptr;

constexpr int SAMPLES = 4;

// Depth is fixed at 0, so only the order of drawing decides what covers what. The vertical texture
// coordinate is turned over: 1 becomes 0, where the first row sent lies.
constexpr const char* VERTEX_SHADER = R"(#version 300 es
uniform mat4 viewProjection;
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec2 uv2;
layout(location = 3) in vec4 color;
out highp vec2 place;
out highp vec2 secondPlace;
out vec4 tint;
void main() {
    gl_Position = vec4((viewProjection * vec4(position, 1.0)).xy, 0.0, 1.0);
    place = vec2(uv.x, 1.0 - uv.y);
    secondPlace = vec2(uv2.x, 1.0 - uv2.y);
    tint = color;
})";

// The result has to be premultiplied, as the blending set in BeginFrame expects.
constexpr const char* PIXEL_SHADER = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in highp vec2 place;
in vec4 tint;
out vec4 result;
void main() {
    result = texture(picture, place) * tint;
})";

// What few need would slow down all others.
constexpr const char* RARE_PIXEL_SHADER = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
uniform sampler2D secondPicture;
uniform bool hasSecondPicture;
uniform bool writesMask;
in highp vec2 place;
in highp vec2 secondPlace;
in vec4 tint;
out vec4 result;
void main() {
    vec4 color = texture(picture, place);
    if (writesMask && color.a < 0.5) {
        discard;
    }
    if (hasSecondPicture) {
        color *= texture(secondPicture, secondPlace);
    }
    result = color * tint;
})";

// A shader that fails is logged and still returned; Program::Create then notices it when linking
// fails.
unsigned Compile(unsigned kind, const char* text) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    int isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (!isCompiled) {
        char message[1000] = "";
        glGetShaderInfoLog(shader, sizeof(message), nullptr, message);
        Log::Error("The graphics card refuses to draw: {}", message);
    }
    return shader;
}

}  // namespace

GraphicsCard* GraphicsCard::Current() { return currentCard; }

std::unique_ptr<GraphicsCard> GraphicsCard::Create() {
    std::unique_ptr<GraphicsCard> card(new GraphicsCard());
    const std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    // These are Mesa's renderers that run on the processor. For them the canvas has no
    // multisampling, and a frame as large as the window is drawn straight into it.
    card->isProcessor = name.starts_with("llvmpipe") || name.starts_with("softpipe");
    if (!card->usual.Create(PIXEL_SHADER) || !card->rare.Create(RARE_PIXEL_SHADER)) {
        return nullptr;
    }
    card->writesMaskPlace = glGetUniformLocation(card->rare.name, "writesMask");
    card->hasSecondTexturePlace = glGetUniformLocation(card->rare.name, "hasSecondPicture");
    // Sets the program in use, which is the rare one, because Program::Create leaves its own in
    // use and the rare one came last.
    glUniform1i(glGetUniformLocation(card->rare.name, "secondPicture"), 1);
    glGenVertexArrays(1, &card->arrangement);
    glBindVertexArray(card->arrangement);
    glGenBuffers(1, &card->vertexBuffer);
    glGenBuffers(1, &card->indexBuffer);
    // The vertex array must be bound already, since it records the index buffer. The vertex buffer
    // must be bound before the attributes are described, since each description remembers it.
    glBindBuffer(GL_ARRAY_BUFFER, card->vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, card->indexBuffer);
    const auto describe = [](unsigned place, int size, unsigned type, bool isShare, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, size, type, isShare, sizeof(Batch::Vertex), reinterpret_cast<const void*>(offset));
    };
    describe(0, 3, GL_FLOAT, false, offsetof(Batch::Vertex, position));
    describe(1, 2, GL_FLOAT, false, offsetof(Batch::Vertex, uv));
    describe(2, 2, GL_FLOAT, false, offsetof(Batch::Vertex, uv2));
    // As a share: a byte of 255 reaches the shader as 1.0.
    describe(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Batch::Vertex, color));

    // Bind puts this one pixel in place of a missing or empty texture.
    card->white = std::make_unique<Texture>(Image(1, 1, Color32()));
    currentCard = card.get();
    return card;
}

GraphicsCard::~GraphicsCard() {
    for (const auto& [number, sent] : textures) {
        glDeleteTextures(1, &sent.name);
    }
    textures.clear();
    DeleteCanvas();
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteVertexArrays(1, &arrangement);
    glDeleteProgram(usual.name);
    glDeleteProgram(rare.name);
    // Another card may have taken the place since; then it stays.
    if (currentCard == this) {
        currentCard = nullptr;
    }
}

bool GraphicsCard::Program::Create(const char* pixelShaderText) {
    const unsigned vertexShader = Compile(GL_VERTEX_SHADER, VERTEX_SHADER);
    const unsigned pixelShader = Compile(GL_FRAGMENT_SHADER, pixelShaderText);
    name = glCreateProgram();
    glAttachShader(name, vertexShader);
    glAttachShader(name, pixelShader);
    glLinkProgram(name);
    // Still attached, the shaders live on until the program is deleted.
    glDeleteShader(vertexShader);
    glDeleteShader(pixelShader);
    int isLinked = 0;
    glGetProgramiv(name, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        return false;
    }
    // Uniforms are set in the program in use, so this comes before them.
    glUseProgram(name);
    viewProjectionPlace = glGetUniformLocation(name, "viewProjection");
    glUniform1i(glGetUniformLocation(name, "picture"), 0);
    return true;
}

void GraphicsCard::CreateCanvas(int width, int height) {
    DeleteCanvas();
    canvas.width = width;
    canvas.height = height;
    // The canvas names stay 0, which is the window's own framebuffer, so drawing goes there
    // without a copy.
    if (FitsWindow(width, height)) {
        return;
    }
    // Attaches to whichever framebuffer is bound at the moment, so the order of the calls below
    // matters.
    const auto createBuffer = [&](unsigned& buffer, unsigned format, int samples, unsigned attachment) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, buffer);
    };
    glGenFramebuffers(1, &canvas.picture);
    glBindFramebuffer(GL_FRAMEBUFFER, canvas.picture);
    createBuffer(canvas.pictureColor, GL_RGBA8, 0, GL_COLOR_ATTACHMENT0);
    // Without multisampling both names are the same, by which EndFrame knows that there is nothing
    // to merge.
    canvas.samples = canvas.picture;
    if (!isProcessor) {
        glGenFramebuffers(1, &canvas.samples);
        glBindFramebuffer(GL_FRAMEBUFFER, canvas.samples);
        createBuffer(canvas.samplesColor, GL_RGBA8, SAMPLES, GL_COLOR_ATTACHMENT0);
    }
    // The stencil needs as many samples as the colour beside it, or the framebuffer is incomplete.
    createBuffer(canvas.samplesMask, GL_STENCIL_INDEX8, isProcessor ? 0 : SAMPLES, GL_STENCIL_ATTACHMENT);
}

void GraphicsCard::DeleteCanvas() {
    // Both names may be equal or 0; OpenGL ignores names that are 0 or already deleted.
    for (const unsigned* frame : {&canvas.samples, &canvas.picture}) {
        glDeleteFramebuffers(1, frame);
    }
    for (const unsigned* buffer : {&canvas.samplesColor, &canvas.samplesMask, &canvas.pictureColor}) {
        glDeleteRenderbuffers(1, buffer);
    }
    canvas = {};
}

void GraphicsCard::SetWindowSize(int width, int height) {
    windowWidth = width;
    windowHeight = height;
}

bool GraphicsCard::FitsWindow(int width, int height) const {
    return isProcessor && width == windowWidth && height == windowHeight;
}

void GraphicsCard::BeginFrame(int width, int height) {
    // The last condition catches a window that changed while the frame's size did not. A frame of
    // 800 x 600 drawn straight into its window needs a canvas of its own once the window is 1000 x
    // 600.
    if (width != canvas.width || height != canvas.height || FitsWindow(width, height) != (canvas.picture == 0)) {
        CreateCanvas(width, height);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, canvas.samples);
    glEnable(GL_BLEND);
    // For premultiplied colours: half-transparent red (0.5, 0, 0, 0.5) over white gives (1, 0.5,
    // 0.5).
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glEnable(GL_SCISSOR_TEST);
    callCount = 0;
    ++frame;
    SetViewport({0, 0, 1, 1});
    Fill({0, 0, 0, 1});
}

void GraphicsCard::SetViewport(const Rect& part) {
    // Both edges are rounded, not the width, so neighbours neither overlap nor leave a gap. On 101
    // pixels split at 0.25, one part ends at pixel 25 and the next begins there.
    const int left = RoundToInt(part.x * static_cast<float>(canvas.width));
    const int bottom = RoundToInt(part.y * static_cast<float>(canvas.height));
    const int right = RoundToInt(part.Right() * static_cast<float>(canvas.width));
    const int top = RoundToInt(part.Top() * static_cast<float>(canvas.height));
    glViewport(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
    // Clearing ignores the viewport but keeps to the scissor; without it, Fill would wipe the
    // other cameras' parts.
    glScissor(left, bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

void GraphicsCard::Fill(const Color& color) {
    // Clearing obeys the colour mask, which UseMask closes while it writes a mask.
    glColorMask(true, true, true, true);
    glClearColor(color.r, color.g, color.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
}

void GraphicsCard::Draw(const Batch& batch, const Matrix4& viewProjection) {
    if (batch.indexCount == 0) {
        return;
    }
    // New storage each time, so the card may still be drawing from the previous camera's. Only the
    // used part of the arrays is sent, not all that they have grown to.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(batch.vertexCount * sizeof(Batch::Vertex)),
                 batch.vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(batch.indexCount * sizeof(uint32_t)),
                 batch.indices.data(), GL_STREAM_DRAW);
    // Each program has uniforms of its own, so both need the matrix.
    for (const Program& program : {usual, rare}) {
        glUseProgram(program.name);
        glUniformMatrix4fv(program.viewProjectionPlace, 1, false, &viewProjection[0][0]);
    }
    // Masks don't carry over from one camera to the next.
    glClear(GL_STENCIL_BUFFER_BIT);
    isMaskUsed = false;
    const auto isSeenByMask = [](const Batch::Call& call) {
        return call.look.mask == Material::Mask::ShowInside || call.look.mask == Material::Mask::ShowOutside;
    };
    // Reading starts for this batch's textures before the loop needs them one by one.
    ReadAhead(batch);
    // Points just past the last call that a mask shapes. For Write, ShowInside, None, Write that
    // is the third, so the first call is drawn and the last is skipped. Without such a call it is
    // the beginning, and each Write is skipped.
    const auto lastMasked = std::find_if(batch.calls.rbegin(), batch.calls.rend(), isSeenByMask).base();
    for (auto call = batch.calls.begin(); call != batch.calls.end(); ++call) {
        if (call->look.mask == Material::Mask::Write && call >= lastMasked) {
            continue;  // nobody needs this mask
        }
        Use(call->look);
        ++callCount;
        // With an index buffer bound, the pointer is an offset in bytes: index 6 lies at 24.
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call->indexCount), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(call->firstIndex * sizeof(uint32_t)));
    }
}

// What is on the card already only counts as seen now, so MakeRoom spares it. The larger frame
// number stays, since SendAhead may have set one in the future. What isn't there yet is queued
// once, as a plain pointer that Forget has to take out before the texture goes.
void GraphicsCard::Expect(const Texture& texture) {
    if (const auto sent = textures.find(texture.InstanceId()); sent != textures.end()) {
        sent->second.lastFrame = std::max(sent->second.lastFrame, frame);
    } else if (std::ranges::count(expected, &texture) == 0) {
        expected.push_back(&texture);
    }
}

// First what is drawn now.
void GraphicsCard::ReadAhead(const Batch& batch) {
    // The rest of the queue keeps its order, so textures that were expected earlier still come
    // earlier.
    std::stable_partition(expected.begin(), expected.end(), [&](const Texture* texture) {
        return std::ranges::any_of(batch.calls, [texture](const Batch::Call& call) {
            return call.look.texture == texture || call.look.secondTexture == texture;
        });
    });
    ReadAhead();
}

// Several at once, but not all: until they are sent they need their memory twice.
void GraphicsCard::ReadAhead() {
    constexpr size_t COUNT = 2;
    for (size_t i = 0; i < std::min(expected.size(), COUNT); ++i) {
        expected[i]->BeginReading();
    }
}

// So many bytes in each frame that none of them takes long, and at least one picture.
void GraphicsCard::SendAhead() {
    constexpr size_t SIZE = 8 << 20;
    constexpr int PATIENCE = 60;  // frames that it is kept until somebody sees it
    ReadAhead();
    // The sum is checked before each picture, so the last one may exceed the limit: after 6 MiB
    // another 5 MiB still go, then it stops at 11.
    for (size_t sentSize = 0; sentSize < SIZE;) {
        // Takes what has been read already, in the order of the queue, and doesn't wait for the
        // others. A future that isn't valid mustn't be asked, hence the check before it.
        const auto read = std::ranges::find_if(expected, [](const Texture* texture) {
            return texture->reading.valid() &&
                   texture->reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
        });
        if (read == expected.end()) {
            return;
        }
        // Taken before Bind, because Send erases the texture from `expected`, after which `read`
        // is no longer usable.
        const int32_t number = (*read)->InstanceId();
        Bind(*read, 0);
        // Bind has set the current frame, so this lies 60 frames ahead and MakeRoom turns to
        // others first.
        textures[number].lastFrame += PATIENCE;
        sentSize += textures[number].size;
    }
}

void GraphicsCard::Use(const Batch::Look& look) {
    const bool isWriting = look.mask == Material::Mask::Write;
    const bool isUsual = !look.secondTexture && !isWriting;
    // Must precede the uniforms below, which go to the program in use.
    glUseProgram(isUsual ? usual.name : rare.name);
    if (!isUsual) {
        glUniform1i(writesMaskPlace, isWriting);
        glUniform1i(hasSecondTexturePlace, look.secondTexture != nullptr);
    }
    Bind(look.texture, 0);
    if (look.secondTexture) {
        Bind(look.secondTexture, 1);
    }
    UseMask(look.mask);
}

void GraphicsCard::UseMask(Material::Mask mask) {
    const bool isWriting = mask == Material::Mask::Write;
    // While a mask is written, its picture stays unseen and only the stencil changes.
    glColorMask(!isWriting, !isWriting, !isWriting, !isWriting);
    // The stencil's content stays as it is, so a mask still holds for later calls after some
    // without one.
    if (mask == Material::Mask::None) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    // Masks written one after the other add up; the first one after a use starts afresh. In Write,
    // Write, ShowInside, Write only the last one clears.
    if (isWriting && isMaskUsed) {
        glClear(GL_STENCIL_BUFFER_BIT);
    }
    isMaskUsed = !isWriting;
    glEnable(GL_STENCIL_TEST);
    glStencilOp(GL_KEEP, GL_KEEP, isWriting ? GL_REPLACE : GL_KEEP);
    // Write leaves 1 wherever the shader didn't discard the pixel. ShowInside then draws where
    // there is a 1, ShowOutside where there is none.
    glStencilFunc(isWriting ? GL_ALWAYS : mask == Material::Mask::ShowInside ? GL_EQUAL : GL_NOTEQUAL, 1, 0xFF);
}

void GraphicsCard::Bind(const Texture* texture, int unit) {
    const Texture& shown = texture && texture->Width() > 0 ? *texture : *white;
    SentTexture& sent = textures[shown.InstanceId()];
    sent.lastFrame = frame;
    glActiveTexture(GL_TEXTURE0 + static_cast<unsigned>(unit));
    glBindTexture(GL_TEXTURE_2D, sent.name);
    // The filter counts as well as the content, because it decides how many smaller copies are
    // sent, and the storage of a texture can't change afterwards.
    if (sent.version != shown.version || sent.filter != shown.filter) {
        Send(shown, sent);
    }
    // Only a setting of the bound texture, so the pixels needn't be sent again.
    if (sent.repeats != shown.repeats) {
        sent.repeats = shown.repeats;
        const int edge = shown.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, edge);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, edge);
    }
}

void GraphicsCard::Send(const Texture& texture, SentTexture& sent) {
    glDeleteTextures(1, &sent.name);
    // Four bytes per pixel and a third more for the smaller copies: 1024 x 1024 counts as 5592405
    // bytes. Without copies this is too much rather than too little.
    const size_t size = static_cast<size_t>(texture.Width()) * static_cast<size_t>(texture.Height()) * 16 / 3;
    // The size stays 0 until MakeRoom has added up all entries, or this texture would count twice.
    // The current frame keeps MakeRoom from erasing the very entry that `sent` refers to.
    sent = {0, texture.version, texture.filter, true, 0, frame};  // new textures repeat
    MakeRoom(size);
    sent.size = size;
    glGenTextures(1, &sent.name);
    glBindTexture(GL_TEXTURE_2D, sent.name);

    const bool hasMipMaps = texture.filter == Texture::Filter::SmoothWithMipMaps;
    // The smaller copies are our own: some cards take far longer for them than we do.
    const std::vector<Image> levels = texture.HandOver();
    std::erase(expected, &texture);
    // One place in the queue has become free, so the next picture can be read while this one is
    // sent.
    ReadAhead();
    const int count = hasMipMaps ? static_cast<int>(levels.size()) : 1;
    glTexStorage2D(GL_TEXTURE_2D, count, GL_RGBA8, levels.front().width, levels.front().height);
    for (int i = 0; i < count; ++i) {
        const Image& level = levels[static_cast<size_t>(i)];
        glTexSubImage2D(GL_TEXTURE_2D, i, 0, 0, level.width, level.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        level.pixels.data());
    }
    if (glGetError() != GL_NO_ERROR) {
        Log::Error("The graphics card can't take the texture \"{}\" of {} x {} pixels", texture.name,
                   levels.front().width, levels.front().height);
    }
    const int smooth = texture.filter == Texture::Filter::Nearest ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, smooth);
    // Between two sizes the eye hardly sees a difference to the nearer one, which a processor draws a fifth faster.
    const int smoothest = isProcessor ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR_MIPMAP_LINEAR;
    // Only shrinking can use the smaller copies, so enlarging above knows just two filters.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, hasMipMaps ? smoothest : smooth);
}

// Pictures that nobody has seen for longest go first: who shows one again has it read again.
void GraphicsCard::MakeRoom(size_t size) {
    constexpr size_t ROOM = 220 << 20;
    // `size` comes in as that of the new texture and becomes the total.
    for (const auto& [number, sent] : textures) {
        size += sent.size;
    }
    while (size > ROOM) {
        const auto oldest = std::min_element(textures.begin(), textures.end(), [](const auto& a, const auto& b) {
            return a.second.lastFrame < b.second.lastFrame;
        });
        // If even the oldest was needed in this frame or the last, so were the others, and the
        // limit is exceeded rather than a visible picture lost.
        if (oldest->second.lastFrame >= frame - 1) {
            return;  // this frame may still show it
        }
        size -= oldest->second.size;
        glDeleteTextures(1, &oldest->second.name);
        textures.erase(oldest);
    }
}

// Needed before a texture goes, as `expected` holds plain pointers. One that was never sent has no
// entry, and that is fine.
void GraphicsCard::Forget(const Texture& texture) {
    std::erase(expected, &texture);
    const auto sent = textures.find(texture.InstanceId());
    if (sent != textures.end()) {
        glDeleteTextures(1, &sent->second.name);
        textures.erase(sent);
    }
}

void GraphicsCard::EndFrame() {
    SendAhead();
    if (canvas.samples == canvas.picture) {
        glFinish();  // else pictures that are gone keep their memory until their last frame is drawn
        return;
    }
    // Copying keeps to the scissor, which is still that of the last camera.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, canvas.picture);
    // Merges the samples of each pixel into one. BeginFrame bound the samples for reading as well
    // as drawing, and only the drawing side has changed since. Multisampled copies need equal
    // rectangles, so ShowFrame does the scaling later.
    glBlitFramebuffer(0, 0, canvas.width, canvas.height, 0, 0, canvas.width, canvas.height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
}

void GraphicsCard::ShowFrame() {
    // The frame was drawn into the window itself.
    if (canvas.picture == 0) {
        return;
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, canvas.picture);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glDisable(GL_SCISSOR_TEST);
    Fill({0, 0, 0, 1});
    // The largest size with the canvas's proportions that fits; the rest stays black. A canvas of
    // 1600 x 900 in a window of 1000 x 1000 becomes 1000 x 562, with 219 below it. Multiplying
    // before dividing keeps whole numbers exact enough.
    const int width = std::min(windowHeight * canvas.width / std::max(canvas.height, 1), windowWidth);
    const int height = std::min(windowWidth * canvas.height / std::max(canvas.width, 1), windowHeight);
    const int left = (windowWidth - width) / 2;
    const int bottom = (windowHeight - height) / 2;
    glBlitFramebuffer(0, 0, canvas.width, canvas.height, left, bottom, left + width, bottom + height,
                      GL_COLOR_BUFFER_BIT, GL_LINEAR);
}

Image GraphicsCard::ReadFrame() const {
    Image image(canvas.width, canvas.height);
    // No frame has begun yet, so there is nothing to read.
    if (image.IsEmpty()) {
        return image;
    }
    // Holds the finished frame only after EndFrame, which merges the samples into it.
    glBindFramebuffer(GL_READ_FRAMEBUFFER, canvas.picture);
    glReadPixels(0, 0, canvas.width, canvas.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    // The card counts rows from below.
    for (int y = 0; y < canvas.height / 2; ++y) {
        Color32* const row = &image.At(0, y);
        // Each row changes places with its mirror image, and the middle one of an odd height
        // stays: of five rows, 0 and 4 swap, then 1 and 3.
        std::swap_ranges(row, row + canvas.width, &image.At(0, canvas.height - 1 - y));
    }
    for (Color32& pixel : image.pixels) {
        // The picture comes out opaque, whatever alpha the canvas holds.
        pixel.a = 255;
    }
    return image;
}
