/*
 * Sends the requests that are meant for testers and reads from later answers what became of them.
 * The first test sends the same ones to a server with IsDevelopment on and to one with it off,
 * where they must have no effect. The second puts many wishes into one CustomUpdateMessage and
 * looks for each in a different place: the user record, the ranking, and the buddy list of another
 * player. The requests themselves are not awaited, so each test asks something else on the same
 * line before it judges.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Users;

/// <summary>What a server grants testers, and nobody else.</summary>
public class TesterTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task OnlyTestersSkipADayAndFillTheRooms(bool isDevelopment)
    {
        await using var server = await World.StartAsync(Quick.Settings with { IsDevelopment = isDevelopment, Haste = 1 });
        using var player = await Player.EnterAsync(server, "tester");
        // None of these four requests has its answer checked. On a server without testers they
        // must also leave the line usable, since the questions below go over the same one.
        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.ExpireDailyLogin }, RouterHeader.User);
        await player.SendAsync(new ClaimQuestReward { PayloadURI = UserPayloadURI.TestCompleteQuest, Payload = [.. player.User.questsData!.Select(static quest => quest.questID!)] }, RouterHeader.User);
        await player.SendAsync(new CustomXpBoostUpdateMessage { PayloadURI = UserPayloadURI.CustomXpBoostUpdate, Payload = new() { streakToSet = 3, startAfterMinutes = 10 } }, RouterHeader.User);
        await player.SendAsync(new CustomVipRoomCreationMessage { PayloadURI = VipPayloadURI.CustomVipRoomCreation, Payload = new() { OpenRooms = 7, LiveRooms = 5 } }, RouterHeader.VipGame);

        await player.SendAsync(new EmptyRequest { PayloadURI = UserPayloadURI.GetDailyLoginData }, RouterHeader.User);
        var today = (await player.ExpectAsync<GetDailyLoginDataUpdateMessage>()).Payload!;
        // The skipped day makes this the tester's second; for others it is still the first.
        Assert.Equal(isDevelopment ? 2 : 1, today.days);

        (int, int) rooms;
        var looks = 0;
        // The rooms need not be there at once, so a tester looks again until 7 are open and 5
        // live, at most 1000 times. Without IsDevelopment a single look is enough, and it must
        // find none.
        do
        {
            await player.SendAsync(new EmptyRequest { PayloadURI = VipPayloadURI.GetVipRoomsData }, RouterHeader.VipGame);
            var shown = (await player.ExpectAsync<VipRoomsDataMessage>()).Payload!;
            rooms = (shown.OpenRoomsData!.Count, shown.LiveRoomsData!.Count);
        }
        while (isDevelopment && rooms != (7, 5) && ++looks < 1000);
        Assert.Equal(isDevelopment ? (7, 5) : (0, 0), rooms);

        var after = await player.SignInAsync();
        // These are the marks of the requests above: a completed quest, the winning streak of 3,
        // and a next event that starts in 10 minutes and so has a time above 0. For others the
        // streak is 0 and the two flags are false.
        Assert.Equal((isDevelopment, isDevelopment ? 3 : 0, isDevelopment), (after.questsData!.Exists(static quest => quest.questState == QuestState.Completed), after.xpBoostData!.eventWinStreak, after.xpBoostData.nextEventStartTime > 0));
    }

    [Fact]
    public async Task ATesterIsAMemberAnOldHandAndSomebodysBuddyAtOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var buddy = await Player.EnterAsync(server, "buddy");
        using var player = await Player.EnterAsync(server, "tester");
        // A -1 asks for no change. The wishes are the membership, the age, the buddy and the size
        // of the ranking, and they must be granted although superBoostTime cannot be.
        await player.SendAsync(new CustomUpdateMessage
        {
            PayloadURI = UserPayloadURI.CustomDataUpdate,
            Payload = new()
            {
                gold = -1,
                gems = -1,
                level = -1,
                xp = -1,
                superBoostTime = float.MaxValue, // more than a clock can hold is refused, and the rest counts
                userRating = -1,
                seasonPassTier = -1,
                xpBoostWinStreak = -1,
                onARollWinCount = -1,
                onARollRecoverCount = -1,
                accountAgeInSeconds = 86400,
                buddyGameCode = buddy.User.gameCode,
                vipData = new() { VipExpireTime = 3600, FreeTrialsClaimed = -1 },
                vipLeaderboardMemberCount = 3,
            },
        }, RouterHeader.User);
        var after = await player.SignInAsync();
        // Time goes on between the request and this record, so ranges are checked: the membership
        // runs down from 3600 seconds, while the age grows from 86400.
        Assert.InRange(after.vipData!.VipExpireTime, 3500, 3600);
        Assert.InRange(after.ageInSeconds, 86400, 86500);
        await player.SendAsync(new VipLeaderboardDataReqMessage { PayloadURI = UserPayloadURI.VipLeaderboardData, Payload = new() { StartRank = 1, EndRank = 3 } }, RouterHeader.User);
        // The wish for 3 members has filled the ranking with scores 1000 apart, best first.
        Assert.Equal([3000, 2000, 1000], (await player.ExpectAsync<VipLeaderboardDataResMessage>()).Payload!.MemberList!.Select(static member => (int)member.Score));
        await buddy.SendAsync(new FriendsAndBuddiesGetMessage { PayloadURI = UserPayloadURI.FriendsAndBuddiesGet, Payload = new() }, RouterHeader.User);
        var buddies = await buddy.ExpectAsync<FriendsAndBuddiesGetMessage>();
        // The bond is looked at from the other side: the buddy has agreed to nothing, yet finds
        // the tester as his one buddy.
        Assert.Equal([after.gameCode], buddies.Payload!.gameBuddiesInfo!.Select(static info => info.gameCode));
    }
}
