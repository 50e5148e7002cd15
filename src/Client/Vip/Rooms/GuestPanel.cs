using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>How many games are left to a player who is no member, and the way to become one.</summary>
internal sealed class GuestPanel : Node
{
    private readonly Locale games = new() { Style = Styles.Label, MaxLines = 2 };
    private readonly CountDownTimer timer = new() { Style = Styles.Small with { Color = Palette.Mist200 }, timerParameters = new() { phrase = "VIP_P2_13", autoFormat = false, unitCounts = 2, shortFormat = true } };

    protected override void Build()
    {
        Surface = new PanelSurface { Rarity = Rarity.Epic };
        CatchesPointer = true;
        Children.Add(new Sprite("vip/key") { Size = new Vector2(108, 130), Start = 2, Top = -14, Rotation = -24 });
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (106, 0, 16, 0),
            Gap = 12,
            Children =
            {
                new Column { Grow = 1, Gap = 2, Align = Align.Start, Children = { games, timer } },
                new Button("VIP_SEE", static () => ModalManager.I.OpenVipSubscriptionPerksModal("vip_lobby")) { Name = "SeeVip", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 108 },
            },
        });
    }

    public void Show(VIPGuestData data)
    {
        games.SetLocaleText("VIP_P2_58", ("NMBR", data.GamesAllowed.ToString(CultureInfo.InvariantCulture)));
        timer.StartTimer(data.CoolDownDuration);
    }
}
