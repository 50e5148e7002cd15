/*
 * Ranks the highest league's players together with invented ones by their season score. StarRanks
 * builds that list anew on each call; StarsBoard sends a page of it to the client, player cards
 * get an entry effect for the leading places, and StarsAtTables now and then turns a bot into one
 * of the leaders. Each Rival in the list has either an Account or an Extra, and the code tells
 * real from invented players by which of them is null.
 */
using System.Globalization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Companions;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Leagues;

/// <summary>The players of the highest league, by what their games there have brought since the season began. The best three are announced at every table.</summary>
internal sealed class StarsBoard(AccountStore accounts, Leagues leagues, StarRanks ranks, RivalCards cards) : IFeature
{
    private const int PageLength = 50;
    private const int NotOnBoard = -1;

    public void AddTo(MessageHandlers handlers) =>
        handlers.On<LeagueStarsLeaderboardRequestPayload>(RouterHeader.User, UserPayloadURI.LeagueStarsLeaderboard, (connection, wish) =>
            connection.Send(RouterHeader.User, UserPayloadURI.LeagueStarsLeaderboard, new LeagueStarsLeaderboardPacket { Payload = accounts.Change(books => Describe(connection.Account, wish.StartIndex, books)) }));

    private LeagueStarsLeaderboardPayload Describe(long account, int start, Books books)
    {
        var stars = ranks.GetAll(books);
        var own = stars.FindIndex(star => star.Account == account);
        // Indexes count from 0 and ranks from 1, so a start of 50 gives ranks 51 to 100. A
        // negative start is read as 0, and one past the end gives an empty page. A player who is
        // not in the list is described with score 0 and rank -1.
        return new()
        {
            TotalMembers = stars.Count,
            LeagueSeasonCounter = leagues.Season.Number,
            OurMember = own >= 0 ? Describe(stars[own], own + 1, books) : Describe(new Rival(account, null, 0), NotOnBoard, books),
            Leaderboard = [.. stars.Index().Skip(Math.Max(0, start)).Take(PageLength).Select(star => Describe(star.Item, star.Index + 1, books))],
        };
    }

    private LeagueStarsLeaderboardMember Describe(Rival star, int rank, Books books) => new() { Member = cards.Describe(star, rank, books), ParticipationArr = ranks.GetMarks(star, books) };
}

/// <summary>The ranking of the players of the highest league.</summary>
internal sealed class StarRanks(Leagues leagues, Crowd crowd) : IPlayerCardPart
{
    private const int DaysOfSeason = 7;
    private const double ChanceToStay = .8;
    private const double ShareOfBestDays = .7; // no player is at their best every day

    public void AddTo(PlayerInfo card, long account, Books books)
    {
        // The tier is checked first, which spares players of other leagues the building of the
        // whole ranking. The place counts from 0, so the leader's effect is LS_1.
        if (leagues.GetTier(account, books) == leagues.Table.HighestTier && GetAll(books).FindIndex(star => star.Account == account || star.Extra?.GameCode == card.gameCode) is >= 0 and < LeagueStarsLeaderboardPayload.Announced and var place)
            card.EntryEffectsId = GetEffect(place + 1);
    }

    public static string GetEffect(int rank) => string.Create(CultureInfo.InvariantCulture, $"LS_{rank}");

    public List<Rival> GetAll(Books books)
    {
        var highest = leagues.Table.HighestTier;
        var season = leagues.Season;
        var players = books.ReadAll<LeagueRecord>(LeagueRecord.KeyOfSeason(season.Number))
            .Where(entry => entry.Record.Data.currentTier == highest)
            .Select(static entry => new Rival(entry.Account, null, entry.Record.SeasonScore));
        var extras = crowd.Of(highest).ToArray();
        // The season's number as seed gives the same crowd the same order and luck on each call,
        // so the ranking doesn't jump between requests. The shuffle and the scores below draw from
        // this one generator; another draw in between would change the invented scores.
        var random = new Random(season.Number);
        random.Shuffle(extras);
        // Luck varies between .9 and 1.1, and the position after the shuffle runs from 0 to just
        // below 1. The pace's score is multiplied by 7 * .7 = 4.9 and cut to a whole number. The
        // sort is stable, so on equal scores real players stand before invented ones.
        return [.. players.Concat(extras.Select((extra, i) => new Rival(null, extra,
            (long)(DaysOfSeason * ShareOfBestDays * LeaguePace.GetScore(highest, (double)i / extras.Length, .9 + .2 * random.NextDouble(), season))))).OrderByDescending(static star => star.Score)];
    }

    /// <summary>One for each day of the season.</summary>
    public LeagueStarsParticipation[] GetMarks(Rival star, Books books)
    {
        var marks = star.Account is { } account ? books.Read<LeagueRecord>(account).Marks : null;
        var today = leagues.Now.Number;
        // Finds the season's first day: at a progress of .5, (int)3.5 = 3, so the row runs from
        // three days ago to three days ahead.
        var first = today - (int)(leagues.Season.Progress * DaysOfSeason);
        var random = new Random(star.Extra?.Number ?? 0);
        return [.. Enumerable.Range(first, DaysOfSeason).Select(day =>
        {
            // Drawn for every day, even where it isn't used, so that an invented player's mark for
            // a day stays the same as the season goes on.
            var luck = random.NextDouble();
            return marks is not null ? marks.GetValueOrDefault(day)
                : day > today ? LeagueStarsParticipation.NotRanked
                : day == today ? LeagueStarsParticipation.Ongoing
                : luck < ChanceToStay ? LeagueStarsParticipation.Success : LeagueStarsParticipation.Failure;
        })];
    }
}

/// <summary>A player who is nearly there meets the best three now and then.</summary>
internal sealed class StarsAtTables(AccountStore accounts, StarRanks ranks, Crowd crowd) : IBotCardPart
{
    private const int OneGameIn = 5;

    public void AddTo(PlayerInfo bot, PlayerInfo peer, Random random)
    {
        // Only one game in five passes, and a peer below Crystal is turned away before anything is
        // drawn from the generator.
        if (peer.CurrentLeagueTier < LeagueTierType.Crystal || random.Next(OneGameIn) > 0)
            return;
        // Only one place is drawn. If a real player holds it, the bot keeps the card it came with.
        var place = random.Next(LeagueStarsLeaderboardPayload.Announced);
        // One who has an account sits down himself.
        if (accounts.Change(books => ranks.GetAll(books).ElementAtOrDefault(place).Extra is { } extra && books.FindByGameCode(extra.GameCode) is null ? extra : null) is not { } star)
            return;
        var career = crowd.FindCard(star.GameCode)!;
        (bot.name, bot.gameCode, bot.avatarID, bot.countryCode, bot.xp) = (star.Name, star.GameCode, star.Avatar, star.Country, star.Xp);
        (bot.CurrentLeagueTier, bot.EntryEffectsId, bot.playerStats) = (star.Tier, StarRanks.GetEffect(place + 1), career);
        (bot.RatingData, bot.trophyData) = (career.RatingData, career.trophyData);
    }
}
