using Ruzizezare.Client.Game;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>A game against one of the city's bots, at a server.</summary>
internal sealed class ZidaVuvaGameKind : GameKind
{
    public override bool IsAgainstPeople => false;

    public override bool CountsInStatistics => false;

    public override bool HasAdvertAtEnd => false;

    /// <summary>The lobby opens the city again.</summary>
    public override void GoBack()
    {
        Manager.loadZidaVuvaModal = true;
        base.GoBack();
    }
}
