using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>How a thing introduces itself: once it makes sense, the lobby lifts it out of the dark, and a sentence says what it is. That happens once.</summary>
/// <param name="Order">Only one thing introduces itself at a time; lower numbers come first.</param>
/// <param name="Key">Where it is kept that the player has seen it.</param>
/// <param name="Sentence">The key of what is said.</param>
public sealed record Introduction(int Order, string Key, string Sentence, TutorialType Type)
{
    /// <summary>Asked while the thing is unlocked and the player doesn't know it.</summary>
    public required Func<bool> MakesSense { get; init; }

    /// <summary>A tap beside the thing doesn't end it.</summary>
    public bool IsStubborn { get; init; }

    public Priority Priority { get; init; } = Priority.NORMAL;

    /// <summary>Also players who live by adverts.</summary>
    public bool ReachesAll { get; init; }

    /// <summary>The player opens the thing by himself, and from then on knows it. A stubborn one is shown to him all the same.</summary>
    internal void Spare()
    {
        if (!IsStubborn && IntroductionMemory.IsNew(Key) && MakesSense())
            IntroductionMemory.Note(Key);
    }
}
