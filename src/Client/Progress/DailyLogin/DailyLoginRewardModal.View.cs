/*
 * Builds the full-screen page of the calendar once and wires its taps. The button and today's
 * compartment both run OpenTodaysBox, while a tap on a gift toggles a tooltip with its contents.
 * Nodes that change with the player are held in fields, and ShowCalendar sets them on each opening
 * and each change.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Progress;

public sealed partial class DailyLoginRewardModal
{
    private readonly GiftCabinet cabinet = new() { Left = 24 };
    private readonly RewardInfoTooltip contentsTip = new() { IgnoreLayout = true };
    /// <summary>
    /// Stays wired to OpenTodaysBox after the reward is taken: it then looks off, and a click
    /// brings the message to come back tomorrow.
    /// </summary>
    private readonly Button openBtn = new("OPEN_TODAYS_BOX") { Name = "Open", Format = ButtonSize.Large, Glows = true, Left = 72, Right = 72 };
    /// <summary>
    /// ShowCalendar gives it 0 while a reward waits, and the time to the next day otherwise.
    /// </summary>
    private readonly TimeChip nextDay = new() { Active = false };
    private readonly Sprite vipBadge = new("vip/icon/key") { Size = new(60), Active = false };
    /// <summary>
    /// Shown by CanNudgeForVipBenefit, whereas vipBadge follows IsVipActive.
    /// </summary>
    private readonly Button vipBenefitBtn = new("DAILY_LOGIN_FOR_MEMBERS", static () => ModalManager.I.OpenVipSubscriptionPerksModal("daily_login"))
    {
        Name = "ForMembers",
        Kind = ButtonKind.Quiet,
        Format = ButtonSize.Small,
        Icon = Icons.Crown,
        Active = false,
    };

    protected override void Build()
    {
        isFullScreenModal = true;
        openBtn.Clicked += OpenTodaysBox;
        cabinet.TodayTapped += OpenTodaysBox;
        // The contents are looked up by day at the moment of the tap, so Build needs no calendar.
        cabinet.GiftTapped += (gift, day) => contentsTip.Toggle(gift, DailyLogin.Calendar.GetGift(day));
        nextDay.Timer.timerParameters = new() { phrase = "NEXT_IN" };
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new LampTable("", Depth: 1110, Melts: .72f) { Edge = 790 },
            CatchesPointer = true,
            Children =
            {
                new Sprite("progress/cabinet/wall") { Size = new(660, 344) }.At(82, LampTable.Share),
                cabinet.At(268, LampTable.Share),
                openBtn.At(900, .5f),
                nextDay.At(1000, .5f),
                vipBenefitBtn.At(1056, .6f),
                new Row
                {
                    Left = 24,
                    Right = 24,
                    Top = 24,
                    Gap = 12,
                    Children = { new Locale("DAILY_REWARD") { Style = Styles.Title.OnPicture(), Grow = 1, MaxLines = 1, Shrinks = true }, vipBadge, new IconButton(Icons.Close, CloseModal) { Name = "Close" } },
                },
                contentsTip,
            },
        });
    }
}
