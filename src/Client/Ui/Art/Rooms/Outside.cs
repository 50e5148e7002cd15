namespace Ruzizezare.Client.Ui.Art;

/// <summary>The place where the player last chose to play. It lies outside the windows of every room.</summary>
public static class Outside
{
    private static readonly StageLocal<string> place = new(static () => "harbour");

    /// <summary>An arena's name.</summary>
    public static string Place { get => place.Value; set => place.Value = value.ToLowerInvariant(); }
}
