namespace Ruzizezare.Desktop;

/// <summary>Where the window stood the last time. It is read before there is a player, so it has a file of its own.</summary>
internal static class KeptPlace
{
    private const string Name = "window.txt";

    public static WindowPlace? Read(string? folder)
    {
        try
        {
            return folder != null && Path.Combine(folder, Name) is var file && File.Exists(file) ? WindowPlace.Read(File.ReadAllText(file)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static void Write(string? folder, WindowPlace place)
    {
        try
        {
            if (folder != null)
                File.WriteAllText(Path.Combine(folder, Name), place.ToString());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The window's place cannot be kept: {error.Message}");
        }
    }
}
