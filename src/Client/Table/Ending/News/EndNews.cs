namespace Ruzizezare.Client.Table;

/// <summary>How much something matters at the end of a game. The higher ones may stand large.</summary>
public enum NewsState
{
    /// <summary>It has only grown, or shrunk: a small thing on the shelf.</summary>
    Plain,

    /// <summary>Nearly there. <see cref="EndNews.Have"/> and <see cref="EndNews.Of"/> say so by themselves; a race says it here.</summary>
    Close,

    /// <summary>Something was reached that has nothing to take.</summary>
    New,

    /// <summary>Only now it can be mended.</summary>
    Lost,

    /// <summary>Can be taken or opened.</summary>
    Ready,
}

/// <summary>
/// What a feature has to say at the end of a game. It says how much that matters, and never how large it stands: as a card it shows all
/// but its gain, as a thing on the shelf its picture and its gain.
/// </summary>
/// <param name="thing">Its picture on the lobby's shelf: "season".</param>
public sealed class EndNews(string thing)
{
    /// <summary>From this share of the way on it is close.</summary>
    private const double NearlyThere = .8;

    public string Thing => thing;

    /// <summary>Where the feature's thing stands in the lobby's cabinet: the shelf keeps that order.</summary>
    internal int CabinetPlace { get; set; }

    public NewsState State
    {
        get => field == NewsState.Plain && Of > 0 && Have < Of && Have >= NearlyThere * Of ? NewsState.Close : field;
        init;
    }

    /// <summary>Between things of one state: from 0 to 100.</summary>
    public int Weight { get; init; }

    /// <summary>What the game has brought, as it stands under the thing: "+15", "2/3", "▲7", "▼2".</summary>
    public string Gain { get; init; } = "";

    /// <summary>How far it is by now.</summary>
    public long Have { get; init; }

    public long Of { get; init; }

    /// <summary>What it is about, in the player's language or as the key of a text. Read on the card and in the tip over the thing.</summary>
    public string Title { get; init; } = "";

    /// <summary>Takes the place of the thing on the card.</summary>
    public Node? Art { get; init; }

    /// <summary>What waits at the end of the bar, 44 wide.</summary>
    public Node? Prize { get; init; }

    /// <summary>What can be done about it, in place of the bar.</summary>
    public EndAction? Action { get; init; }

    /// <summary>A line of text in place of bar and button, given like the title.</summary>
    public string Detail { get; init; } = "";

    /// <summary>Stands on the card in place of bar and button, up to 46 high.</summary>
    public Node? Body { get; init; }
}
