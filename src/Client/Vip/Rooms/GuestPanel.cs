using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>How many games are left to a player who is no member, and the way to become one. A tap says how many there are a day.</summary>
internal sealed class GuestPanel : Node, IClickable
{
    private readonly Locale games = new() { Style = Styles.Label, MaxLines = 2 };
    private readonly CountDownTimer timer = new() { Style = Styles.Small with { Color = Palette.Mist200 }, timerParameters = new() { phrase = "VIP_P2_13", autoFormat = false, unitCounts = 2, shortFormat = true } };
    private readonly Locale limit = new() { Style = Styles.Tip, Grow = 1 };
    private readonly Tip limitTip = new() { Active = false, Layer = 3 };

    protected override void Build()
    {
        (Surface, CatchesPointer) = (new PanelSurface { Rarity = Rarity.Epic }, true);
        Children.Add(new Sprite("vip/key") { Size = new Vector2(108, 130), Start = 2, Top = -14, Rotation = -24 });
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (106, 0, 16, 0),
            Gap = 12,
            Children =
            {
                new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { new Row { Gap = 8, Children = { games, new Sprite(Icons.InformationOutline) { Size = new Vector2(22), Tint = Palette.Mist200 } } }, timer } },
                new Button("VIP_SEE", static () => ModalManager.I.OpenVipSubscriptionPerksModal("vip_lobby")) { Name = "SeeVip", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 108 },
            },
        });
        limitTip.Children.Add(limit);
        Children.Add([limitTip, new BgToolTipHandler(limitTip, this)]);
    }

    /// <summary>While the tour has lifted it out of the dark, and says the same, a tap on it leads on as one beside it does.</summary>
    protected override void Update()
    {
        base.Update();
        TakesInput = Layer == null;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        limitTip.Active = false;
    }

    public void Show(VIPGuestData data)
    {
        games.SetLocaleText("VIP_P2_58", ("NMBR", data.GamesAllowed));
        limit.SetLocaleText("VIP_P2_33", ("NMBR", data.GamesLimit));
        timer.StartTimer(data.CoolDownDuration);
    }

    void IClickable.OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        ToggleGuestGameLimitInfoToolTip();
    }

    private void ToggleGuestGameLimitInfoToolTip()
    {
        AnimationManager.I.ToggleTooltip(limitTip, autoCloseWait: 0);
        if (limitTip.Active)
            limitTip.PointAt(this);
    }
}
