/*
 * Answers what clients ask about the league and adds the player's standing to the user record. The
 * entry points go through Leagues.Open, which closes a finished period and joins a new group where
 * needed, and gives null to those who do not take part. A due result is paid by Leagues.TryPay in
 * one of two places: OnSignIn, whose flag AddTo puts into the user record and the lobby request
 * clears, or GetResult, when the client claims it.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>Tells players how they stand in the league. The result of a period is told and paid once: with the record at sign-in, or when the client
/// asks for it.</summary>
internal sealed class LeagueRequests(AccountStore accounts, Leagues leagues, RivalCards cards, Almanac almanac, ServerSettings settings) : IFeature, ISignInPart, IUserRecordPart, ILobbyInfoPart
{
    /// <summary>A client whose result is due asks for it when this is over.</summary>
    private const float AtOnce = .1f;

    public void AddTo(MessageHandlers handlers)
    {
        // Runs as a change even though it only seems to read, because Open may close a period and
        // write records.
        handlers.On<LeaguePacket>(RouterHeader.User, UserPayloadURI.LeagueMembers, (connection, _) => connection.Send(RouterHeader.User, UserPayloadURI.LeagueMembers, new LeagueMessage
        {
            Payload = accounts.Change(books => DescribeGroup(connection.Account, books)),
        }));
        handlers.OnClaim<LeaguePacket>(RouterHeader.User, UserPayloadURI.LeagueRewards, (_, account, books) => new LeagueMessage { Payload = GetResult(account, books) });
        handlers.On<CustomLeagueMembers>(RouterHeader.User, UserPayloadURI.AddCustomLeagueMember, Fill);
    }

    /// <summary>The purse is written into the record after this.</summary>
    public void OnSignIn(long account, UserGet request, Books books)
    {
        if (leagues.Open(account, books) is not { } record || !Leagues.TryPay(account, record, books))
            return;
        record.WasPaidAtSignIn = true;
        // TryPay has written the record already, but before the flag was set, so it is written
        // once more.
        books.Write(account, record);
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        // A feature that the settings do not mention counts as switched on.
        record.leagueDisabled = !settings.Features.GetValueOrDefault((int)FeatureType.LEAGUE, true);
        if (leagues.Open(account.Id, books) is not { } member)
            return;
        record.leaguePacket = Describe(member, books, account.Id);
        // Describe leaves this unset; here it says that the payment at sign-in is news.
        record.leaguePacket.leagueChanged = member.WasPaidAtSignIn;
        record.allTimeBestLeagueData = member.Tiers;
    }

    /// <summary>The record has arrived. If it got lost with the line, the next one tells the result again.</summary>
    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        // The flag is part of the pattern, so an ordinary lobby request writes nothing.
        if (leagues.Open(account, books) is not { WasPaidAtSignIn: true } member)
            return;
        member.WasPaidAtSignIn = false;
        books.Write(account, member);
    }

    private LeaguePacket GetResult(long account, Books books)
    {
        if (leagues.Open(account, books) is not { } member)
            return new();
        // Paying clears IsDue, so a repeated claim gets the same standing with leagueChanged false
        // and no second payment.
        var isNews = Leagues.TryPay(account, member, books);
        var packet = Describe(member, books, account);
        packet.leagueChanged = isNews;
        return packet;
    }

    private LeaguePacket DescribeGroup(long account, Books books)
    {
        if (leagues.Open(account, books) is not { } member)
            return new();
        var packet = Describe(member, books, account);
        var group = leagues.GetGroup(member, books);
        packet.members = [.. group.Rivals.Select((rival, i) =>
        {
            var row = cards.Describe(rival, i + 1, books);
            // The zone depends on the size of the group and the rank, so it is set here and not by
            // the cards.
            row.zone = group.GetZone(i + 1);
            return row;
        })];
        // A player who has only now reached the league learns the first tier here.
        packet.leagueChanged = member.Data.lastTier == LeagueTierType.None;
        // Replaces the real time left that Describe has filled in, so it has to come after it.
        if (member.IsDue)
            packet.leagueDailyTimeleft = AtOnce;
        return packet;
    }

    /// <summary>
    /// Shared by the record, the claim and the group list; each caller sets leagueChanged by its
    /// own rule afterwards.
    /// </summary>
    private LeaguePacket Describe(LeagueRecord member, Books books, long account) => new()
    {
        leagueData = member.Data,
        leagueDailyTimeleft = (float)almanac.For(account, leagues.Now).SecondsLeft,
        leagueSeasonTimeleft = (float)almanac.For(account, leagues.Season).SecondsLeft,
        currentRank = leagues.GetGroup(member, books).GetRank(account),
        AllTimeBestLeagueTierData = member.Tiers,
    };

    private void Fill(Connection connection, CustomLeagueMembers wish)
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        accounts.Change(books =>
        {
            if (leagues.Open(connection.Account, books) is not { } member)
                return;
            // Stored by period, tier and group, so everybody in the tester's group sees these
            // members.
            leagues.Fill(member, wish);
            // A negative wish becomes 0.
            member.Score = Math.Max(0, wish.ourScore);
            books.Write(connection.Account, member);
        });
    }
}
