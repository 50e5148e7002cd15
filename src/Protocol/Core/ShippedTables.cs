using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Core;

/// <summary>The tables that a program begins with.</summary>
public static class ShippedTables
{
    /// <summary>Where they lie, each as its file name with ".json".</summary>
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "Config");

    /// <summary>Null where there is no such file.</summary>
    public static Config? Read(string file, Type table) => File.Exists(file) ? Read(File.ReadAllBytes(file), table) : null;

    /// <summary>Reads a table and numbers it by its text, so that nobody who changes one has to think of a version, and equal ones are never sent.</summary>
    public static Config Read(ReadOnlySpan<byte> json, Type table)
    {
        var read = (Config)WireCodec.Read(json, table);
        read.Version = GetFingerprint(json);
        read.Initialize();
        return read;
    }

    /// <summary>Blanks and line ends between the values don't count: some systems write others.</summary>
    private static int GetFingerprint(ReadOnlySpan<byte> json)
    {
        const uint Start = 2166136261, Step = 16777619; // FNV-1a
        var (print, isText, isEscaped) = (Start, false, false);
        foreach (var letter in json)
        {
            if (letter <= ' ' && !isText)
                continue;
            print = (print ^ letter) * Step;
            if (letter == '"' && !isEscaped)
                isText = !isText;
            isEscaped = letter == '\\' && !isEscaped;
        }
        return (int)print;
    }
}
