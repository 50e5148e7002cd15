using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server;

public sealed record ServerSettings
{
    public const double MostPeriodSpeed = 100_000;

    /// <summary>Where it listens: for this machine only, unless another address is named.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;

    /// <summary>0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>Where it hears its clients instead, without a network.</summary>
    internal IServer? Door { get; init; }

    /// <summary>A file with the certificate for a name on the internet, and its key. Without one the server makes a key of its own.</summary>
    public string? Certificate { get; init; }

    /// <summary>A program on this machine enciphers for the server, and tells in the headers who calls.</summary>
    public bool IsBehindProxy { get; init; }

    /// <summary>Strangers can reach it.</summary>
    public bool IsOpen => !IPAddress.IsLoopback(Address);

    /// <summary>Where the accounts are kept. Without a folder they go with the server.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The tables that the game is played by. Those in the data folder's own "tables" take their place.</summary>
    public string TablesFolder { get; init; } = ShippedTables.Folder;

    /// <summary>Tables that take the place of those in the folder. Clients are told their versions and fetch them.</summary>
    public IReadOnlyList<Config> Tables { get; init; } = [];

    /// <summary>It comes with the program, and serves the one who sits before it. He may never have heard of tables: where a changed one is of no use, it plays by the
    /// shipped one, and logs it. Any other server does not start then.</summary>
    public bool IsPlayersOwn { get; init; }

    /// <summary>Makes the dice of every room, and all other chance, the same in every run. They can be foretold by it.</summary>
    public int? Seed { get; init; }

    /// <summary>The first dice of every room, tosses included; the rest are drawn. A toss is also the first roll of whoever wins it.</summary>
    public IReadOnlyList<int> DiceScript { get; init; } = [];

    /// <summary>Switches and cohorts that differ from those of the table, by their short names.</summary>
    public IReadOnlyDictionary<string, int> Experiments { get; init; } = new Dictionary<string, int>();

    /// <summary>New players begin with a few simplified games that cost nothing, and see the whole lobby after them.</summary>
    public bool HasFirstGames { get; init; }

    /// <summary>Features that are switched off, or on, by their numbers. The others are on.</summary>
    public IReadOnlyDictionary<int, bool> Features { get; init; } = new Dictionary<int, bool>();

    /// <summary>Players with an older client are asked to update it first. To be raised with every change that older clients cannot live with.</summary>
    public Version OldestClient { get; init; } = new(1, 0, 0);

    /// <summary>After so long in the background a client begins afresh; zero switches it off.</summary>
    public TimeSpan RestartsClientsAfter { get; init; } = TimeSpan.FromMinutes(30);

    /// <summary>The time of games and accounts, by which the server's heart beats, too.</summary>
    public TimeProvider Clock { get; init; } = WakingClock.Instance;

    /// <summary>The time of lines: how long clients may be silent, and how much they may say.</summary>
    internal TimeProvider LineClock { get; init; } = WakingClock.Instance;

    /// <summary>Divides the pauses that the server makes for the players' eyes: before the toss, between a bot's moves. The time that a player
    /// has for a turn stays.</summary>
    public double Haste { get; init; } = 1;

    /// <summary>Divides the times of events, leagues and seasons, for developers: with 10080 a week passes in a minute.</summary>
    public double PeriodSpeed { get; init; } = 1;

    /// <summary>Without bots players wait for each other.</summary>
    public bool HasBots { get; init; } = true;

    /// <summary>Keeps a few people whom players can meet, befriend and challenge, so that a single player has company.</summary>
    public bool HasCompanions { get; init; }

    /// <summary>Shows adverts between turns and games to players who have bought nothing.</summary>
    public bool HasAdverts { get; init; }

    /// <summary>The personal contact of members; without one none is offered.</summary>
    public RelationshipManagerData? PersonalContact { get; init; }

    /// <summary>Prints what players have left for the person who runs the server, and serves no games.</summary>
    internal bool OnlyReports { get; init; }

    /// <summary>Takes test boards and other wishes of the development tools.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>Receives a line for everything that went wrong. No line holds what a player sent.</summary>
    public Action<string> Log { get; init => field = line => value(line.WithoutControls()); } = static _ => { };

    /// <summary>What codes and names are drawn from, and everything that pays and has no luck of its own.</summary>
    internal Random Secrets { get; init; } = SecretRandom.Instance;

    /// <summary>What dice, cards, wheels and everything else that pays are drawn from.</summary>
    /// <param name="number">With a seed, each number has luck of its own.</param>
    internal Random GetRandom(int number = 0) => Seed is { } seed ? new Random(seed + number) : Secrets;
}
