/*
 * Fits the members' gift dialog to a card pack: it shows the pack's picture without count or unit,
 * and claims it through CardRequests. The claim event, not the press, hands the picture to
 * PackCatcher and closes the modal.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>Hands members of the VIP club the pack that they have more in each album.</summary>
public sealed class CardCollectionVipBoostModal : MembersGiftModal
{
    protected override string Title => "MEMBERS_PACK";

    protected override void Build()
    {
        base.Build();
        (thing.Size, thing.Top) = (new Vector2(150, 200), -112);
        count.Active = unit.Active = false;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CardCollectoinVipBoostClaimRes] = _ =>
        {
            PackCatcher.Catch([thing]);
            CloseModal();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var offer = UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.CardCollection)?.Rewards ?? [];
        // GetPicture clamps the type to the known range, so a type of 0 would show the picture of
        // type 1.
        thing.PictureName = CardPackReward.GetPicture(offer.FirstOrDefault(static reward => reward.type == GameRewardType.CardPack).cardPackInfo.PackType);
    }

    protected override void Claim() => CardRequests.TakeMembersPack(this, CloseModal);
}
