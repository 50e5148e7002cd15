namespace Ruzizezare.Desktop;

/// <summary>
/// Links to the game open it, from a browser as from a letter. The published program tells the system so by itself, once; wherever it lies
/// later, it says so again. A player who has taken that back is not asked.
/// </summary>
internal static class OwnLinks
{
    public const string Scheme = "ruzizezare", Start = $"{Scheme}://";

    private const string Refused = "off";

    private static readonly string note = Path.Combine(Options.UsualFolder, "links.txt");

    private static readonly LinkScheme links = new(Scheme);

    public static void Offer()
    {
        if (AppContext.TryGetSwitch("Ruzizezare.IsPublished", out var isPublished) && isPublished && Recall() is var known && known != Refused && known != Environment.ProcessPath)
            Turn(on: true);
    }

    /// <summary>False, with the reason in the terminal, if the system does not let us.</summary>
    public static bool Turn(bool on)
    {
        try
        {
            if (on)
                links.OpenWith(Environment.ProcessPath!);
            else
                links.Forget();
            Directory.CreateDirectory(Options.UsualFolder);
            File.WriteAllText(note, on ? Environment.ProcessPath : Refused);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The system cannot be told about links: {error.Message}");
            return false;
        }
    }

    private static string? Recall()
    {
        try
        {
            return File.Exists(note) ? File.ReadAllText(note) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return Refused;
        }
    }
}
