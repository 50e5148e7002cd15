/*
 * Sends the player's four card requests and takes in what the server answers. Each sender builds a
 * Request with its message, a test of whether the answer is good and a callback for failure, and
 * leaves the album alone. The change comes by the other path: TakeAnswers registers with the
 * catalog the readers that hand each answer to CardCollectionManager or VipBoostsManager. So
 * TakeAnswers must have run before an answer can change anything. IsAnyOpen asks for the pack,
 * wild card and exchange answers, and not for the members' pack.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

/// <summary>What the player does with packs and wild cards. Nothing changes before the server has said so; then events tell the screens.</summary>
public static class CardRequests
{
    /// <summary>
    /// Sets no AnswerURI, unlike the other senders: the answer is read under the same address as
    /// the request, as TakeAnswers registers it.
    /// </summary>
    public static void OpenPack(int type, Node asker, Action failed) => new Request<OpenCCCardPackResponse>(
        UserPayloadURI.OpenCardCollectionCardPack, new OpenCCCardPackRequestMessage { Payload = new() { packType = type } })
    {
        // An answer without an error but with no pack data or no cards is not good either, as the
        // pattern asks for at least one card.
        IsGood = static answer => answer is { error: 0, openedPackData.Cards.Count: > 0 },
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public static void UseWildCard(CardCollectionCardData card, Node asker, Action failed) => new Request<UseCCWildCardAck>(
        UserPayloadURI.UseCCWildCard, new UseCCWildCardReqMessage { Payload = new() { CardToUnlock = card } })
    {
        AnswerURI = UserPayloadURI.UseCCWildCardAck,
        IsGood = static answer => answer.error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>
    /// The one sender that hands the answer back to its caller, through done.
    /// </summary>
    public static void Exchange(int wildCards, Node asker, Action<ConvertCCWildCardsToCurrencyAck> done, Action failed) => new Request<ConvertCCWildCardsToCurrencyAck>(
        UserPayloadURI.ConvertCCWildCardsToCurrency, new ConvertCCWildCardsToCurrencyReqMessage { Payload = new() { CardsToConvert = wildCards } })
    {
        AnswerURI = UserPayloadURI.ConvertCCWildCardsToCurrencyAck,
        IsGood = static answer => answer.error == 0,
        Done = done,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>
    /// The message is empty, since the address alone says what is claimed.
    /// </summary>
    public static void TakeMembersPack(Node asker, Action failed) => new Request<VipBoostAck>(UserPayloadURI.VipCardCollectionBoostClaim, new WireMessage())
    {
        AnswerURI = UserPayloadURI.VipCardCollectionBoostAck,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    internal static void TakeAnswers(Catalog catalog)
    {
        catalog.ReadAlong<LobbyInfoGet>("card-collection", UserPayloadURI.LobbyInfoGet, static info => CardCollectionManager.Own?.Read(info));
        catalog.ReadAlong<CustomDataUpdate>("card-collection", UserPayloadURI.CustomDataUpdate, static news =>
        {
            // News without album data leaves the album as it is.
            if (news.ccAlbumData is { } album)
                CardCollectionManager.Own?.SetAlbum(album);
        });
        catalog.PlayerNews<CardCollectionManager, CardCollectionAlbumData>(UserPayloadURI.GetCardCollectionAlbumData, static (cards, album) => cards.SetAlbum(album));
        // The album shows as soon as its table is in its place.
        catalog.ReadAlong<CardCollectionConfig>("card-collection", ConfigURI.CardCollectionConfig, static _ =>
            UserManager.I.After(0, static () => EventManager.I.TriggerEvent(EventType.OnCardCollectionDataUpdate)));
        catalog.PlayerNews<CardCollectionManager, CcSalesPackData>(UserPayloadURI.GetCcSalesPackData, static (cards, sale) => cards.SetSale(sale));
        catalog.PlayerNews<CardCollectionManager, OpenCCCardPackResponse>(UserPayloadURI.OpenCardCollectionCardPack, static (cards, answer) => cards.Take(answer));
        catalog.PlayerNews<CardCollectionManager, UseCCWildCardAck>(UserPayloadURI.UseCCWildCardAck, static (cards, answer) => cards.Take(answer));
        catalog.PlayerNews<CardCollectionManager, ConvertCCWildCardsToCurrencyAck>(UserPayloadURI.ConvertCCWildCardsToCurrencyAck, static (cards, answer) => cards.Take(answer));
        catalog.PlayerNews<VipBoostsManager, VipBoostAck>(UserPayloadURI.VipCardCollectionBoostAck, static (boosts, answer) =>
        {
            // Nothing is credited for an answer with an error, or when the boost is not claimable
            // at that moment. The check also stands before the lookup below, which takes for
            // granted that the boost exists.
            if (answer.Error != 0 || !boosts.IsBoostClaimable(VipBoostsManager.CardCollection))
                return;
            UserManager.I.userData!.AddGameRewardsInfo(boosts.GetBoostByBoostID(VipBoostsManager.CardCollection)!.Rewards);
            boosts.MarkBoostAsClaimed(VipBoostsManager.CardCollection);
            // Comes last, so that the listeners find the rewards added and the boost marked.
            EventManager.I.TriggerEvent(EventType.CardCollectoinVipBoostClaimRes);
        });
    }

    /// <summary>An answer is on its way that changes the album.</summary>
    internal static bool IsAnyOpen => RequestManager.I is var requests && (requests.Awaits(UserPayloadURI.OpenCardCollectionCardPack)
        || requests.Awaits(UserPayloadURI.UseCCWildCardAck) || requests.Awaits(UserPayloadURI.ConvertCCWildCardsToCurrencyAck));
}
