using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>Somebody who sits at the table as it is on screen and has only a pointer. What a test asks of the client happens between two frames.</summary>
internal sealed class TablePlayer : IDisposable
{
    private const long Stake = 100;
    private const double FrameTime = 1 / 60d, LongestWait = 300, Glance = .1, SecondClickAfter = .2;

    private readonly StageDriver driver;
    private readonly Life life;

    /// <param name="feature">One that the program doesn't have.</param>
    /// <param name="dataFolder">With the device's identity.</param>
    public TablePlayer(Cable way, int seed, IContent? feature = null, string? dataFolder = null)
    {
        var catalog = Catalog.From(typeof(GameScene).Assembly);
        feature?.AddTo(catalog);
        driver = new StageDriver(catalog, seed, pixelScale: StageDriver.Coarse);
        Launch.Current = way.World.Launch(way.Route) with { DataFolder = dataFolder };
        Network.Connect();
        driver.Stage.StepAside();
        life = way.World.Join(driver);
        WaitFor(static () => UserManager.I.userData != null, "to sign in");
        Device = Ask(DeviceManager.GetDeviceId);
    }

    public string Device { get; }

    public Purse Purse => Ask(static () => new Purse(UserManager.I.userData!.gold, UserManager.I.userData.gems));

    /// <summary>For the games that he sits down to.</summary>
    public int Tickets => Ask(static () => UserManager.I.userData!.betTickets.GetValueOrDefault(Stake)?.classic ?? 0);

    public int Seat => Ask(static () => GameManager.I.gameData!.selfIndex);

    public T Ask<T>(Func<T> question)
    {
        using (driver.Stage.Enter())
            return question();
    }

    public T Look<T>(Func<GameData, T> look) => Ask(() => look(GameManager.I.gameData!));

    /// <summary>What the first node of a kind on the screen shows.</summary>
    public TResult See<TNode, TResult>(Func<TNode, TResult> look) where TNode : Node => Ask(() => look(driver.Stage.Root.Find<TNode>()!));

    public void WaitFor(Func<bool> condition, string what)
    {
        for (var waited = 0d; !Ask(condition); waited += FrameTime)
        {
            Assert.True(waited < LongestWait, $"Waits {what}.\n{Describe()}");
            driver.Frame(FrameTime);
        }
    }

    /// <summary>Lets some seconds pass.</summary>
    public void Live(double seconds) => driver.Run(seconds);

    public void SitDown(RoomType roomType = RoomType.Classic, bool showsSearch = false)
    {
        Ask(() =>
        {
            GameManager.I.Init(new GameConfiguration
            {
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = roomType,
                matchType = MatchType.MatchMaking,
                roomCost = Stake,
                isRemoteGame = true,
                showMatchingScreen = showsSearch,
            });
            return true;
        });
    }

    /// <summary>Gives him a free ticket for such a game.</summary>
    public void TakeTicket(ServerView server)
    {
        server.Change(Device, static (books, account) => books.GiveTicket(account, Stake, RoomType.Classic));
        WaitFor(static () => UserManager.I.userData!.betTickets.ContainsKey(Stake), "for the ticket");
    }

    /// <summary>Clicks the first thing of a kind that fits, as soon as it is there.</summary>
    public void Click<T>(Func<T, bool> fits, string what) where T : Node => WaitFor(() => FindAndClick(fits), $"to click {what}");

    /// <summary>Clicks twice at one place, whatever lies there by then.</summary>
    public void DoubleClick<T>(Func<T, bool> fits, string what) where T : Node
    {
        Click(fits, what);
        Live(SecondClickAfter);
        Do(() => driver.Click(driver.Stage.Input.PointerPlace));
    }

    /// <summary>Clicks a thing if it is there now.</summary>
    public bool TryClick<T>(Func<T, bool> fits) where T : Node => Ask(() => FindAndClick(fits));

    public bool TryFind<T>(Func<T, bool> fits) where T : Node => Ask(() => driver.Stage.Root.FindAll<T>().Any(node => node.IsActive && fits(node)));

    /// <summary>Clicks a thing whenever it is there, until it has worked: what still slides in may be missed.</summary>
    public void ClickUntil<T>(Func<T, bool> fits, Func<bool> isDone, string what) where T : Node => WaitFor(() =>
    {
        FindAndClick(fits);
        return isDone();
    }, what);

    public void AskForRematch() => Click<Button>(static button => button is { Name: "Rematch", InvitesClick: true }, "to want a rematch");

    public void ClickIcon(string name) => Click<IconButton>(button => button.Name == name, name);

    /// <summary>Writes into the field that has the focus, and sends it off.</summary>
    public void Write(string text) => Ask(() =>
    {
        driver.Type(text);
        driver.Press(Key.Enter);
        return true;
    });

    public void WaitToRead(string text) => WaitFor(() => Reads(text), $"to read: {text}");

    /// <summary>Whether the words stand somewhere on the screen.</summary>
    public bool Reads(string text) => Ask(() => driver.Stage.Root.FindAll<Label>().Any(label => label.IsActive && label.ShownText == text));

    public bool SeesPicture(string name) => Ask(() => driver.Stage.Root.FindAll<Sprite>().Any(sprite => sprite.IsActive && sprite.PictureName == name));

    public void ClickButton(string key) => Click<Button>(button => button.Text == key && button.InvitesClick, key);

    /// <summary>Does what a person would do next, or looks on for a moment.</summary>
    public void PlayOn() => Ask(() =>
    {
        if (TablePerson.NextStep(driver.Stage.Scenes.Active!) is { } step)
            driver.Click(step);
        else
            driver.Run(Glance);
        return true;
    });

    public void Do(Action action) => Ask(() =>
    {
        action();
        return true;
    });

    /// <summary>Looks at the client after each frame.</summary>
    public void Watch(Action look) => driver.Lived += _ => Do(look);

    public void Press(Key key) => Do(() => driver.Press(key));

    public IEnumerable<string> Problems => Ask(() => driver.Problems.ToArray());

    public void SavePicture(string file) => Ask(() =>
    {
        driver.SavePicture(file);
        return true;
    });

    public void Dispose()
    {
        life.Dispose();
        using (driver.Stage.Enter())
            driver.Dispose();
    }

    /// <summary>What a person would tell who is stuck.</summary>
    private string Describe() => Ask(() =>
        $"On the screen: {string.Join(" | ", driver.Stage.Root.FindAll<Label>().Where(static label => label is { IsActive: true, ShownText: not "" }).Select(static label => label.ShownText))}\n{string.Join('\n', driver.Problems)}");

    /// <summary>What is still on its way in is too small to be hit.</summary>
    private bool FindAndClick<T>(Func<T, bool> fits) where T : Node =>
        driver.Stage.Root.FindAll<T>().FirstOrDefault(node => node.IsActive && fits(node) && node.WorldScale.X > .95f) is { } found && driver.TryClick(found);
}
