using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>A game in a room that only those find who know its code. The server brings no others into it.</summary>
internal sealed class PrivateGameKind : GameKind
{
    public override bool HasAdvertAtEnd => false;

    public override string? NextGame => PrivateGame.CanInvite ? "INVITE" : null;

    /// <summary>Another friend may want to play, too.</summary>
    public override void PlayNext(GameConfiguration last)
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenModal(ModalNames.AllFriendsModal);
    }

    /// <summary>Back to waiting for a friend; after a challenge, to the friends among whom it was made.</summary>
    public override void GoBack()
    {
        var wasChallenge = Manager.gameConfiguration?.IsPrivateChallengeToFriend() == true;
        if (wasChallenge)
            WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, static () => EventManager.I.TriggerEvent(EventType.OpenSocialTab)) { requirement = new() { sceneName = SceneNames.Home } });
        if (wasChallenge || !Network.IsConnected)
            base.GoBack();
        else
            PrivateGame.StartPrivateGame();
    }
}
