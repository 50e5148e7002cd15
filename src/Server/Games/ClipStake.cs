using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>The gold that an advert has paid a player for the next game, who had too little for any.</summary>
internal sealed class ClipStake : IRecord
{
    public static string Key => "clip-stake";

    public long Limit; // whoever sits down with so much has come by other gold since, and could pay for the game himself; 0: there is nothing from an advert

    /// <summary>Only a player who had less than the lowest stake gets it.</summary>
    public static void Note(Books books, long account, long lowestStake) => books.Write(account, new ClipStake { Limit = 2 * lowestStake });

    /// <summary>A game ends, and its pot is still to be paid out. If the loser has given up at once what an advert had paid, the winner has the own stake
    /// back and no more: two accounts could feed each other all day in this way.</summary>
    /// <param name="prize">What the winner has otherwise.</param>
    /// <param name="isGivenUp">Nothing had happened in the game.</param>
    public static StakeBack Settle(Books books, string room, long? winner, long? loser, long prize, bool isGivenUp)
    {
        var stakeBack = StakeBack.None;
        if (winner is { } lucky)
        {
            if (isGivenUp && loser is { } giver && LiesIn(room, books, giver))
            {
                stakeBack = books.IsOnTicket(lucky, room) ? StakeBack.Ticket : StakeBack.Gold;
                books.ReturnStakes(room, lucky);
            }
            // An opponent who gives up at once may only want to make it pass for the player's own.
            else if (isGivenUp)
                Raise(books, lucky, prize - books.GetStake(lucky, room));
            else
                Forget(room, books, lucky);
        }
        if (loser is { } unlucky)
            Forget(room, books, unlucky);
        return stakeBack;
    }

    private static bool LiesIn(string room, Books books, long account) =>
        books.GetStake(account, room) is > 0 and var stake && books.Find(account)!.Gold + stake < books.Read<ClipStake>(account).Limit;

    private static void Raise(Books books, long account, long gain)
    {
        if (books.Read<ClipStake>(account).Limit > 0)
            books.Change<ClipStake>(account, record => record.Limit += gain);
    }

    /// <summary>It is lost, or the game for which it was given has been played.</summary>
    private static void Forget(string room, Books books, long account)
    {
        if (books.GetStake(account, room) > 0 && books.Read<ClipStake>(account).Limit > 0)
            books.Write(account, new ClipStake());
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ClipStake))]
internal sealed partial class ClipStakeJson : JsonSerializerContext;
