using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Siege;

// What this client asks outside the game.
public sealed partial class ScriptedClient
{
    private readonly ConcurrentDictionary<string, long> asked = []; // when, by the address of the answer
    private LeagueMessage? claim; // until it is answered; what it brings may be in the purse already
    private long readAt; // the player's record

    /// <summary>When the day is over by what the server has told it, the client asks for all that has ended with the week.</summary>
    public async Task AskAtMidnightAsync()
    {
        await Task.Delay(TimeSpan.FromSeconds(User.dailyLoginData!.intervalExpireTime) - Stopwatch.GetElapsedTime(readAt));
        try
        {
            await AskAsync(UserPayloadURI.LeaderboardResult, new GetLeaderboardResult { Payload = new() });
            await AskAsync(UserPayloadURI.LeagueRewards, claim = new() { Payload = new(), Sequence = 1 });
            await AskAsync(UserPayloadURI.GetCoOpEventData, new(), UserPayloadURI.GetCoOpEventDataAck);
            await AskAsync(UserPayloadURI.GetDailyLoginData, new());
            await AskAsync(UserPayloadURI.UpdateExpiredQuest, new(), UserPayloadURI.UpdateExpiredQuestAck);
        }
        catch (Exception error) when (error is WebSocketException or ObjectDisposedException)
        {
            // The player takes a break.
        }
    }

    private Task AskAsync(string uri, WireMessage question, string? answerUri = null)
    {
        asked[answerUri ?? uri] = Stopwatch.GetTimestamp();
        return TellAsync(uri, question);
    }

    private async Task HearNewsAsync(WireMessage message)
    {
        if (asked.TryRemove(message.PayloadURI ?? "", out var since))
            Answered(Stopwatch.GetElapsedTime(since));
        if (message is not LeagueMessage { PayloadURI: UserPayloadURI.LeagueRewards, Payload: { } answer })
            return;
        claim = null;
        if (answer is not { leagueChanged: true, leagueData: { } last })
            return;
        foreach (var rewards in new[] { last.lastLeagueRewards, last.lastSeasonRewards })
            (Gold, Gems) = (Gold + (rewards?.GetValueOrDefault("gold") ?? 0), Gems + (rewards?.GetValueOrDefault("gems") ?? 0));
        await AskAsync(UserPayloadURI.LeagueMembers, new LeagueMessage { Payload = new() });
    }

    /// <summary>The player has not listened for a while, so when the answers came is not known.</summary>
    private void ForgetQuestions() => asked.Clear();
}
