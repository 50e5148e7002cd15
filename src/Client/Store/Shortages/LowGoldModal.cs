using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Store;

/// <summary>Offers the one pack of gold that helps the player into the game that he wants. The server chooses it.</summary>
public sealed partial class LowGoldModal : BaseModal
{
    private const float AskAgainAfter = 1;

    private LowGoldModalData wanted = new(new());
    private long goldNeeded;
    private bool isClipOffered;

    private static bool IsBroke => Gold < GameStakes.GetLowestBet();

    private static long Gold => UserManager.I.userData?.gold ?? 0;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        wanted = (LowGoldModalData)data!;
        goldNeeded = wanted.config.GetBetOption().betAmount;
        purchases.Follow(data);
        ShowWords();
        ShowShortage();
        pack.Wait();
        CancelCalls(nameof(RequestLowGoldPack));
        Every(AskAgainAfter, RequestLowGoldPack, firstAfter: 0, name: nameof(RequestLowGoldPack), realTime: true);
        // After a game the next one is a clip away, and money only comes after that.
        isClipOffered = IsBroke && !GameHelper.IsActiveScene(SceneNames.Home);
        if (isClipOffered)
            OfferClip();
    }

    public override void Hide()
    {
        CancelCalls(nameof(RequestLowGoldPack));
        base.Hide();
    }

    /// <summary>A player who cannot pay any game is shown how to come by gold without money.</summary>
    public override void CloseModal()
    {
        base.CloseModal();
        if (IsBroke && GameHelper.IsActiveScene(SceneNames.Home))
            OfferClip();
    }

    private void OfferClip()
    {
        if (Stage.Catalog.Find<ModalSource>(ModalNames.RewardedAdModal) != null)
            ModalManager.I.OpenModal(ModalNames.RewardedAdModal);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LowGoldPackUpdate] = data =>
        {
            data.GetValue(out LowGoldPack answer);
            OnLowGoldPackUpdate(answer);
        };
    }

    /// <summary>It may still be about a game that the player wanted before.</summary>
    private void OnLowGoldPackUpdate(LowGoldPack answer)
    {
        if (answer.goldNeeded != goldNeeded && answer is not { goldNeeded: 0, error: not 0 })
            return;
        if (answer is { error: 0, packID: { Length: > 0 } product } && GetStoreOption(product) is { pkgId: not null } option)
            Offer(option);
        else
            CloseModal();
    }

    /// <summary>Once, as soon as there is a connection.</summary>
    private void RequestLowGoldPack()
    {
        if (!Network.IsConnected)
            return;
        CancelCalls(nameof(RequestLowGoldPack));
        PayloadSender.Send(UserPayloadURI.GetLowGoldPack, new LowGoldPackMessage
        {
            Payload = new()
            {
                goldNeeded = goldNeeded,
                isAllInBetPack = wanted.config.isAllInBet,
                isLimitedTimeOffer = wanted.isLimitedTimeOffer,
                suiteType = wanted.config.suiteType,
            },
        });
    }

    private StoreOption GetStoreOption(string product)
    {
        if (wanted.isLimitedTimeOffer)
            return StoreCatalogue.GetLimitedTimeOfferForPkgId(StoreType.Gold, product);
        return StoreCatalogue.GetVipLowGoldPackForPkgId(product) is { grant: > 0 } pack ? pack : StoreCatalogue.GetStoreOptionFromPkgId(StoreType.Gold, product);
    }

    /// <summary>A player who wants the same game as last time, or can pay none at all, need not be told that it is a dear one.</summary>
    private void ShowWords()
    {
        var isSame = GamePrefs.GetLong(wanted.config.GetPrefKeyForLastPlayedBet()) == goldNeeded;
        var (title, note) = wanted is { isLimitedTimeOffer: true, config.isAllInBet: true } ? ("COMEBACK_PACK", "GET_BACK_INTO_FIGHT")
            : isSame || Gold < GameStakes.GetLowestBet() ? ("STAY_IN_GAME", "")
            : ("LOW_ON_GOLD", "EMBRACE_HIGH_ROLLER");
        heading.SetLocaleText(title);
        subtext.SetLocaleText(note);
        subtext.Active = note != "";
    }
}
