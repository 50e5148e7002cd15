/*
 * Slides up a sheet that counts down to the next chance to send lucky dice and offers ways to find
 * more friends. Build makes the sheet, and Initialize has ShowTime read the wait from
 * RezezErerManager. When the chip's time is up it raises OnAbleToSendAtLeastOneRezezErer, which
 * this popup hears to read the wait again and RezezErerModal hears to choose the popup anew. The
 * nested button asks through the social network or falls back to the click of InviteBtn.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Cards;

/// <summary>No friend can receive lucky dice for a while. More friends send more of them, so here are some to ask.</summary>
public sealed class AddFriendsPopup : SlidingPopup
{
    private readonly TimeChip timer = new();

    protected override void Build()
    {
        (direction, fadeInFadeOut) = (SwipeDirection.SlideUp, false);
        timer.Timer.timerParameters = new() { phrase = "SEND_AGAIN_IN" };
        timer.Timer.TimeUp = static () => EventManager.I.TriggerEvent(EventType.OnAbleToSendAtLeastOneRezezErer);
        Children.Add(container = new SheetFrame
        {
            Height = 700,
            Children =
            {
                new Locale("MORE_FRIENDS_MORE_DICE") { Style = Styles.Heading, Balances = true },
                new Row { Children = { timer } },
                new RecentlyPlayed { Nobody = new Row { Height = 400, Justify = Align.Center, Children = { new Sprite("cards/icons/lucky-dice") { Size = new Vector2(220) } } } },
                new Node { Grow = 1 },
                new Button("ASK_OTHERS") { Name = "AskOthers", Kind = ButtonKind.Second, Children = { new AskOthersBtn { branchType = BranchType.Referral, general = true } } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnAbleToSendAtLeastOneRezezErer] = _ => ShowTime();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowTime();
    }

    public override void OnDragSwipeDown() => CloseModal();

    /// <summary>
    /// With sends left, this is the shortest wait among the friends and the baker, so 0 if one of
    /// them is free. With none left, it is the shortest wait still running among the friends. It is
    /// 0 while no player is signed in.
    /// </summary>
    private void ShowTime() =>
        timer.ShowTime(RezezErerManager.Own?.GetMinTimeTillNextRezezErer(RezezErerManager.Friends, RezezErerManager.RezezErerBotGameCode) ?? 0);

    /// <summary>A player who is in the social network asks there; all others have a link to send.</summary>
    private sealed class AskOthersBtn : InviteBtn
    {
        protected override string Report => "Lucky_dice_invite";

        protected override void OnClick()
        {
            // The network is asked only if there is one, the player is connected to it and its
            // sign-in is not bypassed; if one of these fails, the link is used.
            if (Launch.Current.SocialNetwork is { } network && UserManager.I.IsFbConnected(checkUser: true) && !UserManager.I.ShouldBypassFbAuth())
                OnFbRezezErerRequest(network);
            else
                base.OnClick();
        }

        private static void OnFbRezezErerRequest(ISocialNetwork network) =>
            network.AppRequest(LocaleManager.I.GetLocaleString("SEND_LUCKY_DICE"), LocaleManager.I.GetLocaleString("SENT_YOU_LUCKY_DICE"), "");
    }
}
