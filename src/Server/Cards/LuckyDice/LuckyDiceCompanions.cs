/*
 * Gives companions their habits with lucky dice, acted out through Companion.Say like the messages
 * of a client. Hear answers a present with one in return after a pause. LookAround, which a free
 * companion goes through every 40 to 90 seconds, rolls the first entry held and may surprise a
 * friend.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Cards;

/// <summary>Companions send lucky dice back, roll their own, and think of a friend by themselves now and then.</summary>
internal sealed class LuckyDiceCompanions(AccountStore accounts, LuckyDiceBoxes boxes, ServerSettings settings) : ICompanionHabit
{
    /// <summary>
    /// At 65 seconds between looks on average, .3 comes to a present about every 3.6 minutes while
    /// the companion is free.
    /// </summary>
    private const double ChanceOfGift = .3; // a friend may only be here for a quarter of an hour each day

    private readonly Random random = settings.GetRandom();

    public void Hear(Companion companion, WireMessage message)
    {
        // An entry such as "AB12:x" yields the sender "AB12". The city's player gets nothing back
        // from here.
        if (message is ReceiveRezezErerMessage { Payload.sender: { } entry } && entry.Split(':')[0] is var sender && sender != LuckyDiceBoxes.CityPlayer)
            companion.Later(15, 45, () => Send(companion, sender));
    }

    public void LookAround(Companion companion)
    {
        // Other companions are left out, so unprompted presents go to people only.
        var (entry, friends) = accounts.Change(books => (boxes.Open(companion.Account, books).Held.FirstOrDefault(),
            books.Read<Relations>(companion.Account).Buddies.FindAll(buddy => !books.Read<Profile>(buddy).IsCompanion).ConvertAll(buddy => books.Find(buddy)!.GameCode)));
        if (entry is not null)
            companion.Say(RouterHeader.User, UserPayloadURI.UseRezezErer, new UseRezezErerMessage { Payload = new() { info = entry } });
        if (friends.Count > 0 && random.NextDouble() < ChanceOfGift)
            Send(companion, friends[random.Next(friends.Count)]);
    }

    private static void Send(Companion companion, string friend) =>
        companion.Say(RouterHeader.User, UserPayloadURI.SendRezezErer, new SendRezezErerMessage { Payload = new() { friends = [friend] } });
}
