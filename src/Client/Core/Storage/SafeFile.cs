using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>Writes files whole: whatever happens meanwhile, the old or the new content is there, never a part.</summary>
public static class SafeFile
{
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        using (var file = File.Create(unfinished))
        {
            file.Write(Encoding.UTF8.GetBytes(text));
            file.Flush(flushToDisk: true);
        }
        File.Move(unfinished, path, overwrite: true);
    }
}
