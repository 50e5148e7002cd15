/*
 * Gives the sheet its buttons for adding or removing a buddy, challenging and blocking.
 * MakeSocialButtons creates them, ListenToFriends ties them to events, and ShowSocialButtons sets
 * their words and state from the current profile. The buttons have to be made before either of the
 * others touches them. The handlers look up the state again when pressed, so they act on what is
 * true at that moment.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Friends;

// What the user can do with the player whom he looks at.
public sealed partial class ProfileBottomSheet
{
    private Button buddyButton = null!, challengeButton = null!, blockButton = null!;

    /// <summary>
    /// Empty while there is no profile; ShowSocialButtons then hides the whole group.
    /// </summary>
    private string GameCode => profileData?.gameCode ?? "";

    private bool IsBuddy => FriendsManager.I.IsGameBuddy(GameCode);

    /// <summary>The server's own players in the city are there for everybody: they play whoever asks, are nobody's buddy and need no protection.</summary>
    private bool IsOfCity => ConfigManager.I.GetConfig<ZidaVuvaConfig>().FindBot(GameCode) != null;

    private Column MakeSocialButtons()
    {
        buddyButton = new Button("ADD_BUDDY_BTN", OnBuddyButton) { Name = "Buddy", Kind = ButtonKind.Second, Height = 68, Grow = 1, Icon = Icons.AccountPlus };
        challengeButton = new Button("CHALLENGE", OnChallenge) { Name = "Challenge", Height = 68, Grow = 1.25f, Icon = Icons.SwordCross };
        blockButton = new Button("BLOCK", OnBlockButton) { Name = "Block", Kind = ButtonKind.Quiet, Format = ButtonSize.Small, Icon = Icons.Cancel };
        return new Column
        {
            Gap = 14,
            Padding = (0, 8, 0, 0),
            Align = Align.Stretch,
            Children = { new Row { Gap = 16, Children = { buddyButton, challengeButton } }, new Row { Justify = Align.Center, Children = { blockButton } } },
        };
    }

    /// <summary>
    /// A change in friendship or blocking can alter several buttons at once, so all are worked out
    /// anew.
    /// </summary>
    private void ListenToFriends()
    {
        foreach (var change in new[] { EventType.BuddyUpdate, EventType.RemoveBuddy, EventType.DisableBuddyButton, EventType.UserMarkedBlock, EventType.UserMarkedUnBlock })
            eventsToListen[change] = _ => ShowSocialButtons();
        // Lasts until the next ShowSocialButtons, which clears it.
        eventsToListen[EventType.UnblockLimitReached] = _ => blockButton.LooksOff = true;
    }

    private void ShowSocialButtons()
    {
        // Hidden on a profile that can be edited, and on one without a code, which the actions
        // need to name the player.
        socialButtons.Active = profileData is { canEdit: false } && GameCode != "";
        if (!socialButtons.Active)
            return;
        var isBlocked = Blocking.IsUserBlocked(GameCode);
        buddyButton.Text = IsBuddy ? "REMOVE_BUDDY" : "ADD_BUDDY_BTN";
        buddyButton.Icon = IsBuddy ? Icons.Minus : Icons.AccountPlus;
        // A buddy can be removed even where asking is not allowed, as CanAskPlayers and IsOfCity
        // count only for someone new. A friend from the network or a player whose request was
        // rejected gets no button at all.
        buddyButton.Active = !FriendsManager.I.IsFbFriend(profileData!.fbid) && !GameManager.I.IsBuddyRejected(GameCode) && (IsBuddy || FriendsManager.CanAskPlayers && !IsOfCity);
        buddyButton.LooksOff = !IsBuddy && !FriendsManager.CanAsk(GameCode) ? true : null;
        // No player leaves a game by looking at a profile.
        challengeButton.Active = !GameHelper.IsActiveScene(SceneNames.Game) && GameManager.I.gameState == GameState.InActive;
        // Only looks off: OnChallenge still answers a press with the reason.
        challengeButton.LooksOff = isBlocked ? true : null;
        blockButton.Active = profileData.canBlockUser && !IsOfCity;
        blockButton.Text = isBlocked ? "UNBLOCK" : "BLOCK";
        blockButton.LooksOff = null;
    }

    private void OnBuddyButton()
    {
        if (IsBuddy)
            RemoveBuddy();
        else
            FriendsManager.I.SendBuddyRequest(GameCode);
    }

    private void RemoveBuddy()
    {
        // During a game a buddy can be removed only in the states Active, Over and Toss; in others
        // the user is told to wait. Outside the game scene the state does not matter.
        if (GameHelper.IsActiveScene(SceneNames.Game) && GameManager.I.gameState is not (GameState.Active or GameState.Over or GameState.Toss))
            Say("WAIT_GAME_START");
        else if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            FriendsManager.I.Leave(GameCode, profileData!.fbid);
    }

    private void OnChallenge()
    {
        if (Blocking.IsUserBlocked(GameCode))
        {
            Say("PLAYER_IS_BLOCKED");
            return;
        }
        // Code and fbid are copied before the sheet closes, so the challenge does not depend on
        // the profile afterwards.
        var player = new FriendScrollData { gameCode = GameCode, fbid = profileData!.fbid };
        CloseModal();
        FriendsManager.Challenge(player);
    }

    private void OnBlockButton()
    {
        // When this returns true nothing is sent, and the block stays as it was.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (Blocking.IsUserBlocked(GameCode))
            Blocking.Unblock(GameCode);
        else
            Blocking.Block(GameCode);
    }

    private static void Say(string text) => ModalManager.I.OpenFloatMessage(text);
}
