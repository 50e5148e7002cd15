using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Server.Connections;
using Ruzizezare.Worlds;
using MessageHandlers = Ruzizezare.Server.Connections.MessageHandlers;

namespace Ruzizezare.Play;

/// <summary>A lucky bag: every claim brings gold and a prize, and nothing in it tells a repeated one from a new one.</summary>
public sealed class ClaimTests : IDisposable
{
    private const string Claim = "BAG";
    private const int Gold = 10;

    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>The line breaks as soon as two prizes are booked, so that their answers are lost on the way. Before them the player may have had as many others as the
    /// server keeps answers.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public async Task WhatIsClaimedIsPaidOnceHoweverOftenTheLineBreaks(int before)
    {
        await using var server = await World.StartAsync(new ServerSettings(), typeof(Bags));
        var cable = new Cable(server);
        server.Get<Bags>().Booked = prize =>
        {
            if (prize > before && prize <= before + 2)
                cable.Cut();
        };
        Assert.Equal([$"prize {before + 1}", $"prize {before + 2}"], await PlayAsync(before, claims: 2));
        // The program was started again, and its questions are numbered from the beginning.
        Assert.Equal([$"prize {before + 3}"], await PlayAsync(before: 0, claims: 1));

        Task<IEnumerable<string>> PlayAsync(int before, int claims) => Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1, dataFolder: folder, guests: typeof(BagContent));
            player.SignIn();
            var (gold, bag) = (player.User.gold, player.User.Part<Bag>());
            for (var i = 0; i < before; i++)
                Ask();
            player.LiveUntil(() => bag.Prizes.Count >= before);
            for (var i = 0; i < claims; i++)
                Ask();
            player.LiveUntil(() => bag.Prizes.Count >= before + claims);
            Assert.Equal(claims > 1, bag.HasReconnected);
            player.SignInAgain();
            Assert.Equal(gold + (before + claims) * Gold, player.User.gold);
            return bag.Prizes.Skip(before);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>After ten seconds he reads that it has failed, and clicks once more. Then both questions or both answers arrive at once, or the line is given up
    /// before. Later he wants another one.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(12, false)]
    [InlineData(40, true)]
    [InlineData(40, false)]
    public async Task WhoeverClicksAgainBecauseTheLineStallsGetsTheThingOnce(int seconds, bool isHeard)
    {
        await using var server = await World.StartAsync(new ServerSettings(), typeof(Bags));
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1, guests: typeof(BagContent));
            player.SignIn();
            var (gold, bag, failures) = (player.User.gold, player.User.Part<Bag>(), 0);
            var end = cable.World.Clock.Now + TimeSpan.FromSeconds(seconds);
            if (isHeard)
                cable.Route.DeafUntil = end;
            else
                cable.Route.MuteUntil = end;
            Click();
            player.LiveUntil(() => failures > 0);
            Click();
            player.LiveFor(seconds);
            player.CatchUp();
            Assert.Equal(["prize 1"], bag.Prizes);
            Click();
            player.LiveUntil(() => bag.Prizes.Count > 1);
            player.SignInAgain();
            Assert.Equal(gold + 2 * Gold, player.User.gold);

            void Click() => Ask(() => failures++);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>Answers say how much of something is left. The last one that comes has to be the one that was given last, also if he has meanwhile clicked on something
    /// else, and then on the first thing again.</summary>
    [Fact]
    public async Task LateAnswersComeInTheOrderInWhichTheyWereGiven()
    {
        await using var server = await World.StartAsync(new ServerSettings(), typeof(Bags));
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1, guests: typeof(BagContent));
            player.SignIn();
            var (bag, failures) = (player.User.Part<Bag>(), 0);
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(40);
            Ask(() => failures++, "first");
            player.LiveUntil(() => failures > 0);
            Ask(thing: "second");
            Ask(thing: "first");
            player.LiveUntil(() => bag.Prizes.Count > 1);
            Assert.Equal(["prize 1", "prize 2"], bag.Prizes);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The server could not book it then. It keeps only its last answers, so the player's next click must not repeat a question that is older.</summary>
    [Fact]
    public async Task WhatHasFailedOnceCanBeClaimedAfterManyOtherThings()
    {
        await using var server = await World.StartAsync(new ServerSettings(), typeof(Bags));
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1, guests: typeof(BagContent));
            player.SignIn();
            var (bag, failures) = (player.User.Part<Bag>(), 0);
            server.Get<Bags>().Booked = static _ => throw new InvalidOperationException("The disk is full.");
            Click("special");
            player.LiveUntil(() => failures > 0);
            server.Get<Bags>().Booked = static _ => { };
            for (var i = 1; i <= 21; i++)
            {
                Click(null);
                player.LiveUntil(() => bag.Prizes.Count == i);
            }
            Click("special");
            player.LiveUntil(() => bag.Prizes.Count == 22);

            void Click(string? thing) => Ask(() => failures++, thing);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>By then the server would take the old question for a new one, and he has what he wanted.</summary>
    [Fact]
    public async Task WhatHasFailedLongAgoIsNotClaimedAgainBesides()
    {
        await using var server = await World.StartAsync(new ServerSettings(), typeof(Bags));
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1, guests: typeof(BagContent));
            player.SignIn();
            var (bag, failures) = (player.User.Part<Bag>(), 0);
            server.Get<Bags>().Booked = static _ => throw new InvalidOperationException("The disk is full.");
            Ask(() => failures++);
            player.LiveUntil(() => failures > 0);
            server.Get<Bags>().Booked = static _ => { };
            for (var i = 0; i < 20; i++)
                player.CatchUp();
            Ask();
            player.CatchUp();
            player.LoseLine(cable);
            player.CatchUp();
            Assert.Single(bag.Prizes);
        }, TaskCreationOptions.LongRunning);
    }

    private static void Ask(Action? failed = null, string? thing = null) => new Request<EquipDice>(Claim, new WireMessage { Table = thing })
    {
        RouterHeader = RouterHeader.HeartbeatAck, // where clients may say anything
        AnswerURI = UserPayloadURI.EquipDice,
        Failed = failed,
        IsRepeated = true,
    }.Send();

    private sealed class Bags : IFeature
    {
        private int prizes;

        public Action<int> Booked = static _ => { };

        public void AddTo(MessageHandlers handlers) => handlers.OnClaim(RouterHeader.HeartbeatAck, Claim, (account, books) =>
        {
            books.Give(account, gold: Gold);
            Booked(++prizes);
            return new EquipDiceMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.EquipDice, Payload = new() { diceID = $"prize {prizes}" } };
        });
    }

    private sealed class Bag : PlayerPart
    {
        public List<string> Prizes { get; } = [];

        public bool HasReconnected { get; private set; }

        public override void OnReconnected() => HasReconnected = true;
    }

    private sealed class BagContent : IContent
    {
        public void AddTo(Catalog catalog)
        {
            catalog.PlayerPart<Bag>();
            catalog.ReadAlong<EquipDice>("bag", UserPayloadURI.EquipDice, static answer => UserManager.I.userData!.Part<Bag>().Prizes.Add(answer.diceID!));
        }
    }
}
