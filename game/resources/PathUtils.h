/*
 * Joins and trims paths as plain text, without looking at the disk or at separators that are
 * already there.
 */
#pragma once

#include <string>

class PathUtils {
public:
    static std::string AppendPathComponent(const std::string& path, const std::string& component) {
        return path + "/" + component;
    }
    static std::string AppendPathExtention(const std::string& path, const std::string& extension) {
        return path + "." + extension;
    }
    // An address of a file, unless it is one already.
    static std::string AppendWWWFilePrefix(const std::string& path) {
        return path.find("file://") == std::string::npos ? "file://" + path : path;
    }
    static std::string AppendWWWJARPrefix(const std::string& path) {
        return path.find("jar:") == std::string::npos ? "jar:" + path : path;
    }
    // Empty when there is no extension.
    static std::string RemovePathExtention(const std::string& path) {
        const size_t dot = path.rfind('.');
        // Only the last extension goes: "a.tar.gz" gives "a.tar".
        return dot == std::string::npos ? "" : path.substr(0, dot);
    }
};
