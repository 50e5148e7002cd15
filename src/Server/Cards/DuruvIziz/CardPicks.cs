/*
 * Shows a player's three cards and pays out what is picked from them. Deal renews the cards when
 * they are due, Pick uses a free or bought pick, and PickAgain grants a second card after a free
 * one, for an advert or for membership. The rules for waiting, renewing and second cards are in
 * PickRecord; the methods here read it, let it decide, write it back and pay through Books.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Cards;

/// <summary>Deals every player three cards. One can be picked for nothing every few hours, and any number with picks that were bought.</summary>
internal sealed class CardPicks(FeatureLevels levels, Membership members, Parts<IDeedPart> deeds, Experiments experiments, ServerSettings settings) : IFeature, IUserRecordPart
{
    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.CardBonus, (account, books) => new CardBonusMessage { Payload = Deal(account, books) });
        handlers.OnClaim<CardSelect>(RouterHeader.User, UserPayloadURI.CardSelectResponse, (wish, account, books) =>
            new CardSelectResponseMessage { Payload = Pick(wish.multiplier, account, books) });
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.CardBonusSelectAgain, (account, books) => PickAgain(account, books, mayPick: true));
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.VipDuruvIzizBoostClaim, (account, books) => PickAgain(account, books, mayPick: members.IsMember(account, books)));
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        // Deal comes first, for it may store new cards; the record is read for the bought picks
        // after that.
        record.cardsBonus = Deal(account.Id, books);
        record.duruvIzizTimeLeft = record.cardsBonus.dbTimeLeft;
        var picks = books.Read<PickRecord>(account.Id);
        (record.cards_10, record.cards_100) = (picks.Times10, picks.Times100);
    }

    /// <summary>The same cards again until the next free pick after theirs is due.</summary>
    private CardBonus Deal(long account, Books books)
    {
        var picks = books.Read<PickRecord>(account);
        // New cards must be stored at once, or a later pick would not draw from the cards that the
        // player was shown.
        if (picks.RenewCards(settings))
            books.Write(account, picks);
        return new() { quantity = picks.Amounts, type = picks.Types, dbTimeLeft = picks.GetSecondsToFree(settings) };
    }

    private CardSelectResponse Pick(int multiplier, long account, Books books)
    {
        var picks = books.Read<PickRecord>(account);
        // IsOpen is asked first, because TryUse already takes the pick. For a free pick it also
        // renews cards that are due, so Amounts may be read only afterwards.
        if (!IsOpen(account, books) || !picks.TryUse(multiplier, settings))
            return new() { dbTimeLeft = picks.GetSecondsToFree(settings), error = RequestError.Refused };
        // The server draws the card, each with the same chance; the request brings only the
        // multiplier.
        var card = settings.Secrets.Next(picks.Amounts.Length);
        // Only a free pick can be followed by a second card, and TakeSecond needs to know which
        // one was turned.
        if (multiplier == 1)
            picks.First = card;
        books.Write(account, picks);
        // A card of 250 gold brings 2,500 with a tenfold pick.
        var (amount, type) = (picks.Amounts[card] * multiplier, picks.Types[card]);
        Pay(amount, type, account, books);
        // Counts as one play, whatever the multiplier.
        deeds.Each(books, part => part.Count(QuestType.PlayDuruvIziz, 1, account, books));
        return new() { quantity = amount, type = type, dbTimeLeft = picks.GetSecondsToFree(settings) };
    }

    /// <summary>The advert was watched, whatever comes of it.</summary>
    private CardSelectAgainAckMessage PickAgain(long account, Books books, bool mayPick)
    {
        deeds.Each(books, part => part.Count(QuestType.WatchAds, 1, account, books));
        var answer = new CardSelectAgainAckMessage { PayloadURI = UserPayloadURI.CardSelectAgainAck, Payload = new() { errorCode = RequestError.Refused } };
        var picks = books.Read<PickRecord>(account);
        // TakeSecond stands last because it uses up the chance; if an earlier condition fails, the
        // chance remains. After card 2 of 0 to 2 it moves on by one or two places, to 0 or 1, so
        // the same card does not come twice.
        if (!mayPick || !experiments.IsOn(Experiment.PickCardAgain) || picks.TakeSecond(settings) is not { } card)
            return answer;
        books.Write(account, picks);
        Pay(card.Amount, card.Type, account, books);
        answer.Payload = new() { quantity = card.Amount, type = card.Type };
        return answer;
    }

    /// <summary>
    /// The experiment opens the feature at every level.
    /// </summary>
    private bool IsOpen(long account, Books books) =>
        experiments.IsOn(Experiment.DuruvIzizUnlock) || levels.IsUnlocked(FeatureType.DURUV_IZIZ, account, books);

    /// <summary>
    /// RenewCards deals only gold and gems; another type would pay nothing.
    /// </summary>
    private static void Pay(int amount, GameCurrencyType type, long account, Books books) =>
        books.Give(account, gold: type == GameCurrencyType.Gold ? amount : 0, gems: type == GameCurrencyType.Gem ? amount : 0);
}
