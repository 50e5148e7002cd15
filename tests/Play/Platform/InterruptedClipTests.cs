using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Progress;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Platform;

/// <summary>A player has watched a clip to its end, and never gets to close it.</summary>
public sealed class InterruptedClipTests : IDisposable
{
    private static readonly ServerSettings settings = new() { Seed = 1, HasAdverts = true };

    private readonly string folder = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(ModalNames.RewardBoxModal, false)]
    [InlineData(ModalNames.RewardBoxModal, true)]
    [InlineData(ModalNames.AdBreakModal, false)]
    [InlineData(ModalNames.AdBreakModal, true)]
    public async Task WhoeverClosesTheWindowOverAClipIsPaidOnce(string offer, bool isLineAway)
    {
        await using var server = await World.StartAsync(settings);
        var cable = new Cable(server);
        var (before, device) = Visit(player =>
        {
            Watch(player, offer);
            if (!isLineAway)
                return;
            cable.IsBroken = true;
            cable.Cut();
            player.WaitFor(static () => !Network.IsConnected, "to lose the line");
        });
        cable.IsBroken = false;
        // The first time he leaves again before he can hear of it.
        foreach (var seconds in new[] { 0, 60, 60 })
        {
            Visit(player => player.Live(seconds));
            cable.World.Pass(TimeSpan.FromMinutes(1));
        }
        Assert.Equal(before + (offer == ModalNames.AdBreakModal ? 50 : 150), new ServerView(server).GetPurse(device).Gold);

        (long Gold, string Device) Visit(Action<TablePlayer> spend)
        {
            using var player = new TablePlayer(cable, seed: 1, dataFolder: folder);
            var found = player.Purse.Gold;
            spend(player);
            return (found, player.Device);
        }
    }

    /// <summary>The server cannot tell a second one from the first.</summary>
    [Fact]
    public async Task AClipForAReRollCountsOnceIfTheWindowClosesBeforeTheAnswer()
    {
        await using var server = await World.StartAsync(settings);
        var view = new ServerView(server);
        var device = "";
        foreach (var isFirst in new[] { true, false })
        {
            using var player = new TablePlayer(server, seed: 1, dataFolder: folder);
            device = player.Device;
            player.Live(1);
            if (!isFirst)
                continue;
            view.Change(device, static (books, account) => books.Change<QuestRecord>(account, static record =>
                record.Quests = [new() { questID = "ads_2", questType = QuestType.WatchAds, questState = QuestState.Active, maxProgress = 2 }]));
            player.Do(static () => AdRequests.Claim(new() { rewardType = (int)AdRewardType.FreeFirstReroll, betAmount = 100 }));
        }
        Assert.Equal(1, view.Change(device, static (books, account) => books.Read<QuestRecord>(account).Quests.Single(static quest => quest.questID == "ads_2").currentProgress));
    }

    /// <summary>A sign-in that was begun before the clip may take as long as that.</summary>
    [Fact]
    public async Task WhoeverHasSignedInMeanwhileIsNotPaid()
    {
        await using var server = await World.StartAsync(settings);
        using var player = new TablePlayer(server, seed: 1);
        Watch(player, ModalNames.RewardBoxModal);
        player.Do(static () =>
        {
            UserManager.I.Reload();
            Launch.Current = Launch.Current with { IsDevelopment = true };
            GamePrefs.SetString(Prefs.CustomDeviceId, "another");
            Network.Connect();
        });
        player.WaitFor(static () => UserManager.I.userData != null, "to sign in");
        var before = player.Purse;
        player.Press(Key.Escape);
        player.Live(5);
        Assert.Equal((before, false), (player.Purse, player.Ask(static () => AdsManager.I.IsBusy)));
    }

    private static void Watch(TablePlayer player, string offer)
    {
        player.Do(() => ModalManager.I.OpenModal(offer, new ModalData<GameReward?>(new() { currencyType = GameCurrencyType.Gold, currencyCount = 50 })));
        if (offer == ModalNames.RewardBoxModal)
            player.Click<WatchAdButton>(static button => button.InvitesClick, "the clip");
        player.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the clip to open");
        player.Live(HouseAds.Seconds + 1);
    }
}
