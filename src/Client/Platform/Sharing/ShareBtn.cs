/*
 * Turns a click on the parent button into an invitation. OnClicked checks the connection and the
 * user, then writes the payload that says who invites and, for a game, to which table. With
 * facebook set, the social network gets that payload directly. Otherwise HandleOnClickAsync
 * fetches a link and ShareMessage hands text and link to Sharing or WhatsApp, as the flags say.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Lets the button that it is a child of invite other people into the game.
/// <code>new IconButton(Icons.Chat) { Children = { new ShareBtn { branchType = BranchType.GameInvite, whatsapp = true } } }</code>
/// </summary>
public class ShareBtn : BaseComponent
{
    private const double SecondsToOpen = 2.5;

    /// <summary>Hands the invitation to whatever program the player likes.</summary>
    public bool general;

    /// <summary>Hands it to the messenger.</summary>
    public bool whatsapp;

    /// <summary>Has the player's social network ask those of his friends who do not play yet.</summary>
    public bool facebook;

    /// <summary>Another program takes a moment to open: the button waits meanwhile.</summary>
    public bool spinner;

    public BranchType branchType;

    /// <summary>
    /// The parent must be a Pressable; under any other node the cast throws in OnCreate.
    /// </summary>
    private Pressable Button => (Pressable)Parent!;

    protected override void OnCreate()
    {
        base.OnCreate();
        Button.Clicked += OnClick;
    }

    protected virtual void OnClick() => OnClicked();

    public void OnClicked()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true) || UserManager.I.userData is not { } user)
            return;
        if (spinner)
        {
            Button.Waits = true;
            // The button is freed by time alone, whether or not a link has come by then.
            AfterReal(SecondsToOpen, () => Button.Waits = false);
        }
        var payload = ShareLink.WritePayload(Describe(user));
        if (facebook)
            AskFriends(payload);
        else
            _ = HandleOnClickAsync(payload);
    }

    private ShareData Describe(UserData user)
    {
        // Every other type, None included, is described as a referral, with no table and no
        // expiry.
        if (branchType != BranchType.GameInvite)
            return new() { userID = user.id, senderID = user.id, type = BranchType.Referral };
        // A game invitation needs a table: configuration and game data are used here without a
        // check for null.
        var game = GameManager.I.gameConfiguration!;
        return new()
        {
            type = BranchType.GameInvite,
            expiry = user.SharedTime + ClockTime.ONE_HOUR,
            gameMode = game.gameMode,
            gameType = game.gameType,
            roomType = game.roomType,
            roomCost = game.roomCost,
            roomId = GameManager.I.gameData!.roomId,
            userID = user.id,
            senderID = user.id,
            name = user.name,
            fbid = user.fbid,
            avatarId = user.GetAvatarID(),
            frameID = user.frameID,
        };
    }

    private string Invite() => branchType == BranchType.GameInvite
        ? LocaleManager.I.GetLocaleString("JOIN_MY_TABLE", ("ROOM_ID", GameManager.I.gameData!.roomId!))
        : LocaleManager.I.GetLocaleString("COME_PLAY", ("PRODUCT", Launch.Product));

    private void AskFriends(string payload)
    {
        // Needs a social network on this platform, a connected account, and no bypass of its
        // sign-in; if one is lacking, the player gets a message instead.
        if (Launch.Current.SocialNetwork is not { } network || !UserManager.I.IsFbConnected(checkUser: true) || UserManager.I.ShouldBypassFbAuth())
            ModalManager.I.OpenFloatMessage("FB_DISABLED_MSG");
        else
            network.AppRequest(LocaleManager.I.GetLocaleString("SELECT_FRIENDS"), Invite(), payload);
    }

    private async Task HandleOnClickAsync(string payload)
    {
        // Written before the wait for the link, so that the text names the same table as the
        // payload even if the player leaves it meanwhile.
        var message = Invite();
        string? link;
        try
        {
            // None takes the provider's fixed link, and the payload stays unused; the other types
            // have a link made that carries it.
            link = branchType == BranchType.None
                ? DeepLinkManager.I.GetDeepLinkConfigOfActiveProvider()?.GetDefaultDeepLink
                : await DeepLinkManager.I.GetShortLinkByBranchType(branchType, payload);
        }
        catch (Exception error)
        {
            // Link services fail in ways of their own.
            FirebaseManager.LogException(error);
            // Nobody awaits this task, so a failure is logged here and then treated like an empty
            // link, which the player is told of.
            link = null;
        }
        if (string.IsNullOrEmpty(link))
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        // The added sentence tells the player to click a web link or to paste one of another kind;
        // the fixed link goes without it.
        ShareMessage(branchType == BranchType.None ? message : message + LocaleManager.I.GetLocaleString(ShareLink.IsOfWeb(link) ? "CLICK_LINK" : "PASTE_LINK"), link);
        if (branchType == BranchType.GameInvite)
            FirebaseManager.LogEvent("private_share_click");
    }

    private void ShareMessage(string message, string url)
    {
        // If both flags are set, general wins; if neither is, nothing is handed over.
        if (general)
            Sharing.Share(message, url);
        else if (whatsapp)
            WhatsApp.Share(message, url);
    }
}
