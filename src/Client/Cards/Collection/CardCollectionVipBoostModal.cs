using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>Hands members of the VIP club the pack that they have more in each album.</summary>
public sealed class CardCollectionVipBoostModal : BaseModal
{
    private readonly Sprite pack = new() { Size = new Vector2(150, 200), Top = -112, IgnoreLayout = true };
    private readonly Button claimButton = new("TAKE_IT") { Name = "Take", Height = 68, MinWidth = 260 };

    protected override void Build()
    {
        claimButton.Clicked += OnClickClaim;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 104, 32, 32),
            Children =
            {
                pack,
                new Row { Justify = Align.Center, Children = { new Ribbon("VIP", RibbonKind.Value) } },
                new Locale("MEMBERS_PACK") { Style = Styles.Title, Align = Align.Center, Balances = true },
                new DialogButtons { Children = { claimButton } },
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CardCollectoinVipBoostClaimRes] = _ =>
        {
            PackCatcher.Catch([pack]);
            CloseModal();
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        claimButton.Waits = false;
        var offer = UserManager.I.userData!.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.CardCollection)?.Rewards ?? [];
        pack.PictureName = CardPackReward.GetPicture(offer.FirstOrDefault(static reward => reward.type == GameRewardType.CardPack).cardPackInfo.PackType);
    }

    private void OnClickClaim()
    {
        claimButton.Waits = true;
        CardRequests.TakeMembersPack(this, CloseModal);
    }
}
