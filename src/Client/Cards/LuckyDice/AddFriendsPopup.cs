using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>Nobody can receive lucky dice for a while. More friends send more of them, so here are some to ask.</summary>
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
                new RecentlyPlayed { Nobody = new Row { Height = 300, Justify = Align.Center, Children = { new Sprite("cards/icons/lucky-dice") { Size = new Vector2(220) } } } },
                new Node { Grow = 1 },
                new Button("ASK_OTHERS", OnFbRezezErerRequest) { Name = "AskOthers", Kind = ButtonKind.Second },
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

    private void ShowTime() =>
        timer.ShowTime(LuckyDice.Own?.GetMinTimeTillNextRezezErer(LuckyDice.Friends, LuckyDice.RezezErerBotGameCode) ?? 0);

    /// <summary>Friends in the social network who don't play yet.</summary>
    private static void OnFbRezezErerRequest()
    {
        if (Launch.Current.SocialNetwork is not { } network || !UserManager.I.IsFbConnected(checkUser: true) || UserManager.I.ShouldBypassFbAuth())
            ModalManager.I.OpenFloatMessage("FB_DISABLED_MSG", 1.5f);
        else
            network.AppRequest(LocaleManager.I.GetLocaleString("SEND_LUCKY_DICE"), LocaleManager.I.GetLocaleString("SENT_YOU_LUCKY_DICE"), "");
    }
}
