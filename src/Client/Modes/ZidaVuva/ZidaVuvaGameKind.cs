using Ruzizezare.Client.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>A game against one of the city's bots, at a server.</summary>
internal sealed class ZidaVuvaGameKind : GameKind
{
    public override bool IsAgainstPeople => false;

    public override bool CountsInStatistics => false;

    public override bool HasAdvertAtEnd => false;

    public override string NextGame => "REMATCH";

    public override void PlayNext(GameConfiguration last) => PlayAgain(last, "game_end");

    /// <summary>The lobby opens the city again.</summary>
    public override void GoBack()
    {
        Manager.loadZidaVuvaModal = true;
        base.GoBack();
    }
}
