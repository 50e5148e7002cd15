using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>A game without a server, against the computer or a second person at the same machine.</summary>
internal sealed class DeviceGameKind : GameKind
{
    public override bool IsAgainstPeople => false;

    public override bool HasAdvertAtEnd => false;

    public override string NextGame => "PLAY_AGAIN";

    /// <summary>The same game once more, on the same table.</summary>
    public override void PlayNext(GameConfiguration last)
    {
        last.matchType = MatchType.Rematch;
        Manager.gameEndScreen?.Hide();
        Manager.Init(last);
    }
}
