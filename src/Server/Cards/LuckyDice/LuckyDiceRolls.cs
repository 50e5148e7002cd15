/*
 * Lets players roll the lucky dice they hold and pays for each finished series. Roll takes one
 * entry out of the box, puts a face into the next open place of the series and, at the third, has
 * Judge name the kind of reward that the table prices. The box also goes out with the user record
 * and on request, and testers may fill it with entries from the city's player.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Cards;

/// <summary>Rolls lucky dice. Three rolls make a series, which pays by what it shows.</summary>
internal sealed class LuckyDiceRolls(AccountStore accounts, LuckyDiceBoxes boxes, LuckyDiceGifts gifts, GameTables tables) : IFeature, IUserRecordPart, ITesterPart
{
    /// <summary>
    /// The most for one wish: a tester who asks for 75 gets 50.
    /// </summary>
    private const int MostForTesters = 50;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim<UseRezezErer>(RouterHeader.User, UserPayloadURI.UseRezezErer, (wish, account, books) =>
            new UseRezezErerAckMessage { PayloadURI = UserPayloadURI.UseRezezErerAck, Payload = Roll(wish.info ?? "", account, books) });
        handlers.On(RouterHeader.User, UserPayloadURI.RezezErerData, connection => connection.Send(RouterHeader.User, UserPayloadURI.RezezErerData,
            new RezezErerDataMessage { Payload = new() { rezezErers = accounts.Change(books => boxes.Open(connection.Account, books).Held.ToArray()) } }));
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var dice = boxes.Open(account.Id, books);
        (record.rezezErers, record.rezezErersVal, record.rezezErerTimer) = ([.. dice.Held], dice.Faces, (int)LuckyDiceBoxes.Wait.TotalSeconds);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.rezezErerToAdd < 1)
            return;
        (news.rezezErerToAdd, news.getResentRezezErer) = (Math.Min(wish.rezezErerToAdd, MostForTesters), wish.getResentRezezErer);
        var dice = boxes.Open(account, books);
        // The random tail keeps entries from the same sender apart, as Roll finds an entry by its
        // whole text.
        for (var i = 0; i < news.rezezErerToAdd; i++)
            dice.Held.Add($"{LuckyDiceBoxes.CityPlayer}:{books.Secrets.GetHexString(32, lowercase: true)}");
        books.Write(account, dice);
    }

    private UseRezezErerAck Roll(string entry, long account, Books books)
    {
        var dice = boxes.Open(account, books);
        // Remove is check and payment in one: an entry that is not held ends the roll before
        // anything is written.
        if (!dice.Held.Remove(entry))
            return Answer(dice.Faces, RequestError.Refused);
        if (boxes.MakesWayForReply(dice))
            gifts.ReplyLater(account);
        var faces = dice.Faces;
        // A 0 marks a place not rolled yet, so [4, 0, 0] gives place 1. One is always open at this
        // point only because a finished series is replaced below.
        var place = Array.IndexOf(faces, 0);
        faces[place] = books.Secrets.Next(1, 7);
        // Judge sorts the faces and takes the first pattern that fits, so 6, 6, 6 gives 5 before
        // the rule for other triples gives 4. 3, 1, 2 is a run and gives 3, 2, 5, 2 a pair and 2,
        // and anything else 1. An unfinished series stays at 0.
        var kind = place == faces.Length - 1 ? Judge(faces) : 0;
        // A new array, not a cleared one, since the answer still has to show the old faces.
        if (kind > 0)
            dice.Faces = new int[faces.Length];
        books.Write(account, dice);

        var isGemReward = RezezErerConfig.PaysGems(kind);
        if (tables.GetConfig<RezezErerConfig>().rewards?.GetValueOrDefault(kind) is { } reward)
            books.Give(account, gold: isGemReward ? 0 : reward.gold, gems: isGemReward ? reward.gems : 0);
        // Made after the reward is given, so that gold and gems in it include the reward.
        var answer = Answer(faces, 0);
        (answer.rewType, answer.isGemReward) = (kind, isGemReward);
        return answer;

        UseRezezErerAck Answer(int[] shown, int error)
        {
            var purse = books.Find(account)!;
            return new() { errorCode = error, rezezErers = [.. dice.Held], rolledVal = shown, gold = purse.Gold, gems = purse.Gems };
        }
    }

    /// <summary>The kind of reward.</summary>
    private static int Judge(int[] faces) => faces.Order().ToArray() switch
    {
        [6, 6, 6] => 5,
        [var low, _, var high] when low == high => 4,
        [var low, var middle, var high] when middle == low + 1 && high == middle + 1 => 3,
        [var low, var middle, var high] when low == middle || middle == high => 2,
        _ => 1,
    };
}
