using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Progress;

/// <summary>Hands members of the VIP club their season points. They fly into the season that lies under it.</summary>
public sealed class SpVipBoostModal : BaseModal
{
    private readonly Sprite point = new("shared/season/point") { Size = new Vector2(168), Top = -84, IgnoreLayout = true };
    private readonly Label seasonPointsCount = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center };
    private readonly Button claimButton = new("TAKE_IT") { Name = "Take", Height = 68, MinWidth = 260 };

    private static VipBoost? Boost => UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.SeasonPass);

    protected override void Build()
    {
        claimButton.Clicked += OnClickClaim;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 104, 32, 32),
            Children =
            {
                point,
                new Row { Justify = Align.Center, Children = { new Ribbon("VIP", RibbonKind.Value) } },
                new Locale("VIP_PRESENTS") { Style = Styles.Title, Align = Align.Center, Balances = true },
                seasonPointsCount,
                new Locale("SEASON_POINTS") { Style = Styles.Body, Align = Align.Center },
                new DialogButtons { Children = { claimButton } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassVipBoostClaimRes] = _ =>
        {
            EventManager.I.TriggerEventNew(EventType.OnSpClaim, new SeasonPointsWon(point.WorldPosition, Boost?.Value ?? 0));
            CloseModal();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        claimButton.Waits = false;
        seasonPointsCount.Text = string.Create(CultureInfo.InvariantCulture, $"+{Boost?.Value ?? 0}");
    }

    private void OnClickClaim()
    {
        claimButton.Waits = true;
        SeasonPassRequests.ClaimMembersPoints(this, CloseModal);
    }
}

/// <summary>Points that the season page has not shown yet, and where they come from.</summary>
internal sealed record SeasonPointsWon(Vector2 Place, int Count);
