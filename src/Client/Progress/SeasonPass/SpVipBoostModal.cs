using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;

namespace Ruzizezare.Client.Progress;

/// <summary>Hands members of the VIP club their season points. They fly into the season that lies under it.</summary>
public sealed class SpVipBoostModal : MembersGiftModal
{
    private static VipBoost? Boost => UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.SeasonPass);

    protected override string Title => "VIP_PRESENTS";

    protected override void Build()
    {
        base.Build();
        thing.PictureName = "shared/season/point";
        unit.SetLocaleText("SEASON_POINTS");
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.SeasonPassVipBoostClaimRes] = _ =>
        {
            EventManager.I.TriggerEventNew(EventType.OnSpClaim, new SeasonPointsWon(thing.WorldPosition, Boost?.Value ?? 0));
            CloseModal();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        count.Text = string.Create(CultureInfo.InvariantCulture, $"+{Boost?.Value ?? 0}");
    }

    protected override void Claim() => SeasonPassRequests.ClaimMembersPoints(this, CloseModal);
}

/// <summary>Points that the season page has not shown yet, and where they come from.</summary>
internal sealed record SeasonPointsWon(Vector2 Place, int Count);
