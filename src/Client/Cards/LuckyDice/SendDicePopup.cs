/*
 * Shows the friends who can be sent dice, with the baker as last row, in a sheet that slides up.
 * ShowFriends builds the rows anew on opening, on each of the events listened to and when sending
 * to all has failed, so the popup keeps no record of its own. A row's button and the button for
 * all both end in the static Send, which refuses with a message or passes the request on. Either
 * way the caller hands over a callback that takes back its waiting state.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Cards;

/// <summary>Sends lucky dice to friends, each once a day. The baker of the city is always among them.</summary>
public sealed class SendDicePopup : SlidingPopup
{
    /// <summary>
    /// ShadowRoom serves scrollView twice, as negative offset and as equal padding. The two cancel
    /// out, so the rows keep the width of the sheet's content.
    /// </summary>
    private const float RestHeight = 620, MostHeight = 940, ShadowRoom = 16;

    /// <summary>With room for the shadow beside the rows.</summary>
    private readonly DynamicScrollView scrollView = new() { Left = -ShadowRoom, Right = -ShadowRoom, Top = 0, Bottom = 0, Padding = (ShadowRoom, 4, ShadowRoom, 16), FadeLength = 24 };
    private readonly Button sendToAllButton = new("SEND_TO_ALL") { Name = "SendToAll", Format = ButtonSize.Small };

    protected override void Build()
    {
        (direction, maxHeight, fadeInFadeOut) = (SwipeDirection.SlideUp, MostHeight, false);
        sendToAllButton.Clicked += OnSendDiceToAllClicked;
        Children.Add(container = new SheetFrame
        {
            Height = RestHeight,
            Children =
            {
                new Row { Gap = 12, Children = { new Locale("SEND_DICE") { Style = Styles.Title, Grow = 1, MaxLines = 1, Shrinks = true }, sendToAllButton } },
                new Node { Grow = 1, Children = { scrollView } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // One handler for three causes. A row whose countdown runs out triggers
        // OnAbleToSendAtLeastOneRezezErer, and gets its button back only because the rows are
        // built again here.
        eventsToListen[EventType.SendRezezErer] = eventsToListen[EventType.OnAbleToSendAtLeastOneRezezErer] = eventsToListen[EventType.FBFriendsFetched] = _ => ShowFriends();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowFriends();
    }

    public override void OnDragSwipeDown()
    {
        // Only from the rest height does the swipe close the sheet; an expanded one leaves it to
        // the base class.
        if (isExpanded)
            base.OnDragSwipeDown();
        else
            CloseModal();
    }

    /// <summary>One after the other, for each answer says only how many have arrived.</summary>
    internal static void Send(string[] friends, Node asker, Action failed)
    {
        var dice = RezezErerManager.Own!;
        // An empty array means that the button for all found nobody without a wait. Min would
        // throw on it, so the shortest wait of everybody is asked for instead. With friends given
        // the shortest wait decides: waits of 0 and 3600 give 0, and the request goes out.
        var waits = friends.Length == 0 ? dice.GetMinTimeTillNextRezezErer(RezezErerManager.Friends, RezezErerManager.RezezErerBotGameCode) : friends.Min(RezezErerManager.GetNextRezezErerTimeLeft);
        var (limit, left) = (dice.GetStorageCap(), dice.GetRemainingRezezErers(RezezErerManager.Friends));
        // The wait is told before the limit when both apply. While another request runs nothing
        // happens at all, not even the call of failed, so a caller must ask IsSending before it
        // shows that it waits.
        if (waits > 0)
            Refuse($"{LocaleManager.I.GetLocaleString("NEXT_IN")} {ClockTime.FormatTime((int)waits, 3, false)}");
        else if (left < 1)
            Refuse(LocaleManager.I.GetLocaleString("REACHED_LIMIT", ("NMBR", limit)));
        else if (!LuckyDiceRequests.IsSending)
            // Who has room only the server knows, and it lets no more arrive than the player may send.
            LuckyDiceRequests.Send(friends, asker, static answer => ModalManager.I.OpenFloatMessage(
                LocaleManager.I.GetLocaleString(answer.requestSendCount == 1 ? "SENT_TO_ONE" : "DICE_SENT_TO_FRIENDS", ("NMBR", answer.requestSendCount))), failed);

        void Refuse(string reason)
        {
            ModalManager.I.OpenFloatMessage(reason);
            failed();
        }
    }

    private void ShowFriends()
    {
        // Without a signed-in player the rows stay as they are.
        if (RezezErerManager.Own is not { } dice)
            return;
        var rows = FriendsManager.I.GetAllFriends().Values.Where(static friend => !Blocking.IsUserBlocked(friend.gameCode)).Select(static friend => new SendDiceScrollData
        {
            name = friend.name,
            avatarId = friend.avatarId,
            frameID = friend.frameID,
            fbid = friend.fbid,
            gameCode = friend.gameCode,
            profilePicUrl = friend.profilePicUrl,
            level = friend.level,
            uniqueId = friend.UniqueId,
        }).ToList();
        // The baker comes from the configuration and not from the friends, and gets no row when it
        // doesn't know him. His code stands in uniqueId too, because the row recognises him by it.
        // He has no level here.
        if (ConfigManager.I.GetConfig<ZidaVuvaConfig>().FindBot(RezezErerManager.RezezErerBotGameCode) is { } baker)
            rows.Add(new() { name = baker.Name ?? "", avatarId = baker.AvatarID ?? "", gameCode = RezezErerManager.RezezErerBotGameCode, uniqueId = RezezErerManager.RezezErerBotGameCode });
        // Needs the finished list, hence after the baker. Of three rows the first and the third
        // are marked; a single row is both first and last.
        foreach (var (i, row) in rows.Index())
            (row.isFirst, row.isLast) = (i == 0, i == rows.Count - 1);
        scrollView.SetData(rows);
        sendToAllButton.Waits = false;
        // The value is null and not false while somebody can be sent to. A click that comes in
        // spite of the look is answered by Send with the time or the limit.
        sendToAllButton.LooksOff = dice.CanSendRezezErerToAny(RezezErerManager.Friends, RezezErerManager.RezezErerBotGameCode) ? null : true;
    }

    /// <summary>
    /// With waits of 0 and 500 for two friends and 0 for the baker, the first friend and the baker
    /// are sent to. The list may be empty, which Send allows for.
    /// </summary>
    private void OnSendDiceToAllClicked() =>
        Send([.. RezezErerManager.Friends.Append(RezezErerManager.RezezErerBotGameCode).Where(static friend => RezezErerManager.GetNextRezezErerTimeLeft(friend) == 0)], this, ShowFriends);
}
