using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;

namespace Ruzizezare.Client.Table;

/// <summary>A game in a room that only those find who know its code. Nobody else comes into it by himself.</summary>
internal sealed class PrivateGameKind : GameKind
{
    public override bool HasAdvertAtEnd => false;

    public override string? NextGame => null;

    /// <summary>Back to waiting for a friend.</summary>
    public override void GoBack()
    {
        if (!Network.IsConnected)
        {
            base.GoBack();
            return;
        }
        var end = Manager.gameEndScreen;
        Manager.Reload();
        PrivateGame.StartPrivateGame();
        end?.Hide();
    }
}
