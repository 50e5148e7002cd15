using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Lobby;

/// <summary>How an event shows on its card and in the carousel. What is asked here is asked only while the event runs.</summary>
/// <param name="Scene">The place behind it: "Harbour", "Bazaar", "Garden", "Observatory" or "Palace".</param>
public sealed record EventFace(string Scene)
{
    /// <summary>The key of one sentence that says what it is about, for the day's first event.</summary>
    public string Sentence { get; init; } = "";

    /// <summary>The key of the word on its button.</summary>
    public string Action { get; init; } = "PLAY";

    /// <summary>How far the player has come on his way to the next prize.</summary>
    public Func<EventProgress?> Progress { get; init; } = static () => null;

    /// <summary>How it stands in words, where nothing is counted.</summary>
    public Func<string> Note { get; init; } = static () => "";

    /// <summary>What its button says at the moment, such as a price. Null for the usual word.</summary>
    public Func<string?> ActionNow { get; init; } = static () => null;

    /// <summary>Which part of the place shows: 0 is its sky, 1 its ground.</summary>
    public float Part { get; init; } = .5f;

    /// <summary>What the player gets then.</summary>
    public Func<GameRewardsInfo?> Prize { get; init; } = static () => null;

    /// <summary>Whether the carousel shows it; else it has the shelf and its card.</summary>
    public bool TakesTurns { get; init; } = true;
}

public sealed record EventProgress(long Done, long Of)
{
    public float Share => Of > 0 ? (float)Done / Of : 0;

    public override string ToString() => $"{NumberFormatter.ToSimpleK(Done)} / {NumberFormatter.ToSimpleK(Of)}";
}
