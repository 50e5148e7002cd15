/*
 * Shows one challenge or buddy request as a letter with buttons to accept and reject. SetInfo
 * fills the card from the data, and the click handlers then branch on its type. A challenge goes
 * to Invitations, which joins or refuses the game. A buddy request goes to FriendsManager, and the
 * accept button waits until BuddyResponse brings the answer for the same game code.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>A letter from another player who waits for an answer.</summary>
public sealed class FriendNotifScrollItem : AbstractBaseScrollItem<FriendNotifScrollData>
{
    private readonly ProfileHolder profileHolder = new(66) { HasLevel = false };
    private readonly Sprite seal = new("vip/seal") { Size = new Vector2(38), Right = -12, Bottom = -8, IgnoreLayout = true };
    private readonly Label displayName = new() { Style = Styles.Label with { Color = LetterSurface.Ink }, MaxLines = 1, Ellipsis = true };
    private readonly Locale matter = new() { Style = Styles.Small with { Color = LetterSurface.PaleInk }, MaxLines = 1, Ellipsis = true };
    private readonly Locale expired = new("EXPIRED") { Style = Styles.Label with { Color = LetterSurface.Ink } };
    private IconButton rejectButton = null!;
    private Button acceptButton = null!;
    private Row card = null!;
    /// <summary>
    /// Set by an accept that FriendsManager took on, and cleared by the response; it decides
    /// whether this item reports the result.
    /// </summary>
    private bool isAnswered; // here, not on a toast

    public override void SetInfo(FriendNotifScrollData data)
    {
        var isChallenge = data.type == FriendNotifType.Challenge;
        profileHolder.Initialise(data.GetPlayerMiniInfo());
        displayName.Text = data.name;
        matter.SetLocaleText(isChallenge ? "WANTS_TO_PLAY" : "ADD_BUDDY");
        // An expired letter loses its seal and both buttons, and shows only the word for it.
        seal.Active = isChallenge && !data.expired;
        expired.Active = data.expired;
        acceptButton.Active = rejectButton.Active = !data.expired;
        acceptButton.Text = isChallenge ? "PLAY" : "ACCEPT";
        // Ends a wait that may be left from data shown earlier.
        acceptButton.Waits = false;
        card.Surface = new LetterSurface(data.expired);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // The event does not come for this item alone, so it first compares type and game code.
        // Without that, an answer about one player would end the wait on another's letter.
        eventsToListen[EventType.BuddyResponse] = data =>
        {
            if (data is not EventDataBuddyResponse answer || Data is not { type: FriendNotifType.BuddyRequest } request || answer.gameCode != request.gameCode)
                return;
            acceptButton.Waits = false;
            // The wait ends in either case, but the message appears only if the request was
            // accepted on this item.
            if (isAnswered)
                ModalManager.I.OpenFloatMessage(LocaleManager.I.GetLocaleString(answer.success ? "BUDDY_ADDED" : "BUDDY_LIMIT_USER", ("XYZ_NAME", request.name)));
            isAnswered = false;
        };
    }

    protected override void Build()
    {
        // The card is 98 high, which leaves 14 free below it as the space to the next letter.
        Height = 112;
        rejectButton = new IconButton(Icons.Close, OnClickReject) { Name = "Reject", Size = new Vector2(48) };
        acceptButton = new Button("PLAY", OnClickAccept) { Name = "Accept", Kind = ButtonKind.Price, Format = ButtonSize.Small };
        Children.Add(card = new Row
        {
            Left = 0,
            Right = 0,
            Top = 0,
            Height = 98,
            Padding = (18, 0),
            Gap = 16,
            Children =
            {
                new Node { Size = profileHolder.Size, Children = { profileHolder, seal } },
                new Column { Grow = 1, Align = Align.Start, Gap = 2, Children = { displayName, matter } },
                expired, rejectButton, acceptButton,
            },
        });
    }

    private void OnClickAccept()
    {
        // Stops before anything is sent or any toast is closed, so the letter stays as it was and
        // can be answered later.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (Data.type == FriendNotifType.BuddyRequest)
        {
            // The button waits only if Accept returned true; otherwise no response is expected
            // here.
            acceptButton.Waits = isAnswered = FriendsManager.Accept(Data.gameCode);
            EventManager.I.TriggerEvent(EventType.CloseToast, $"{Data.gameCode}_BR");
            return;
        }
        // Must be built like the uniqueId in Invitations.Ask, or the toast for the same challenge
        // stays open. User 7 and room r1 give 7_r1.
        EventManager.I.TriggerEvent(EventType.CloseToast, $"{Data.userID}_{Data.roomID}");
        Invitations.Accept(Data);
    }

    private void OnClickReject()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (Data.type == FriendNotifType.BuddyRequest)
        {
            FriendsManager.I.Reject(Data.gameCode);
            return;
        }
        // Closes the toast for this challenge too; Invitations.Reject then tells the router and
        // takes the challenge off the list.
        EventManager.I.TriggerEvent(EventType.CloseToast, $"{Data.userID}_{Data.roomID}");
        Invitations.Reject(Data.roomID);
    }
}
