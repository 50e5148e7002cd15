/*
 * Draws one event at a time and lets it happen to the player. MeetFate chooses; the methods below
 * stall his line, resize or minimise his window, put his machine to sleep, restart his program or
 * send a wish for another purse, level or the like. Before an event that takes him away, TakeLeave
 * notes his gold and gems, against which AskForWhatIsGone later checks what he still has. Stalls
 * and slowness are only set on the route and outlast the call, while absences and wishes are lived
 * through before it returns.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Worlds.Walks;

// What befalls a player: lines that break, windows that change, time that passes, and luck.
internal sealed partial class Walker
{
    /// <summary>
    /// The bound is exclusive: a wish that lifts him by one to four levels is celebrated, one that
    /// lifts him by five or more is not.
    /// </summary>
    private const int MostCelebrations = 5;

    private static readonly (int Width, int Height)[] windows = [(800, 1000), (1920, 1080), (500, 1100), (360, 640), (1280, 720), (2560, 1080), (640, 1422), (300, 1000), (1000, 400)];

    /// <summary>
    /// Keep the longest pause last: BeginAgain takes pauses[^1], ten minutes, as the most that a
    /// server which goes on has to live through awake. The order of the absences doesn't matter.
    /// </summary>
    private static readonly TimeSpan[]
        pauses = [TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(20), TimeSpan.FromMinutes(2), TimeSpan.FromMinutes(10)],
        absences = [TimeSpan.FromMinutes(20), TimeSpan.FromHours(1), TimeSpan.FromHours(9), TimeSpan.FromDays(1), TimeSpan.FromDays(4), TimeSpan.FromDays(30)];

    private void MeetFate()
    {
        // Comes before all distinctions, so a third of the events are stalls for everyone, whether
        // he has a friend, a passion or a seat.
        if (chance.Next(3) == 0)
        {
            StallLine();
            return;
        }
        // If there is no series to win, TryWinSeries has changed nothing and the draw below still
        // takes place.
        if (isDevoted && IsPlaying && chance.Next(3) == 0 && TryWinSeries())
            return;
        // The range decides what can befall whom. A devoted player at a table gets 5 to 9, so he
        // is always taken away, and in three of five cases by a restart. One with a friend gets 0
        // to 4: his line and window suffer, but he never leaves the program. One with a passion
        // gets 0 to 9, which leaves out wishes. Anybody else gets 0 to 17, of which 10 to 17,
        // eight in eighteen, are wishes.
        switch (isDevoted && IsSeated ? chance.Next(5, 10) : chance.Next(friend != null ? 5 : passion != null ? 10 : 18))
        {
            case 0:
                Note("loses the line");
                route.Cut();
                break;
            case 1:
                var away = Pick(chance, [1, 8, 40]);
                Note($"has no line for {away} s");
                // Must come before the cut, while the client still knows who he is and whether he
                // sits in a game. If an earlier leave is not yet settled it changes nothing, and
                // the older amounts stand.
                TakeLeave();
                // Set before the cut and cleared only after Live, so that the route counts as
                // broken for the whole absence. Case 0 only cuts and leaves the route as it was.
                route.IsBroken = true;
                route.Cut();
                Live(away);
                route.IsBroken = false;
                break;
            case 2:
                // Two of the four values are zero, so half of these draws give him a quick line
                // again. The value stays until this case is drawn anew.
                route.Slowness = TimeSpan.FromSeconds(Pick(chance, [0, 0, .3, 2]));
                Note($"has a line that takes up to {route.Slowness.TotalSeconds} s");
                break;
            case 3 or 4:
                ResizeWindow();
                break;
            case 5:
                LeaveWindow(Pick(chance, pauses));
                break;
            case 6:
                CloseLid(Pick(chance, absences));
                break;
            case 7 or 8 or 9:
                BeginAgain();
                break;
            default:
                if (UserManager.I.userData != null)
                    MakeWish();
                break;
        }
    }

    /// <summary>His opponent gives up. Else hardly anybody who clicks at random would come to a final.</summary>
    private bool TryWinSeries()
    {
        // The client knows only his game code, the rooms know account ids, and the books lead from
        // one to the other. Without user data, or with a code that the books don't have, the
        // account is null and there is nothing to win.
        var account = UserManager.I.userData is { } user ? world.Server.Accounts.Change(books => books.FindByGameCode(user.gameCode!))?.Id : null;
        if (account == null || world.Server.Get<Matchmaker>().FindRoomOf(account.Value) is not { IsPlaying: true } room || !room.Kind.KeepsPlayers(room))
            return false;
        Note("wins, for his opponent gives up");
        // Posted to the room instead of being called from here, so the opponent is looked up only
        // when the room runs it. Single demands exactly one seat that isn't his and throws
        // otherwise.
        room.Post(() => room.Quit(room.Seats.Single(seat => seat.Account != account), new GameQuit()));
        return true;
    }

    /// <summary>Nothing breaks, and for a while nothing gets through, or only in one direction.</summary>
    private void StallLine()
    {
        var seconds = Pick(chance, [2, 5, 9, 14, 30, 70]);
        // A moment on the world's clock, not a duration. Nothing waits here: the player goes on
        // acting while the stall lasts, and no step is needed to end it.
        var end = world.Clock.Now + TimeSpan.FromSeconds(seconds);
        var (what, stall) = Pick<(string, Action)>(chance,
        [
            ("is not heard", () => route.MuteUntil = end),
            ("hears nothing", () => route.DeafUntil = end),
            ("has a line that is silent", () => route.SilentUntil = end),
        ]);
        Note($"{what} for {seconds} s");
        stall();
    }

    private void ResizeWindow()
    {
        var (width, height) = Pick(chance, windows);
        var view = ViewFit.Into(width, height);
        // The stage keeps its fixed width; only its height and the margin at the sides follow from
        // the window. IsSeen counts that margin as visible, so it also decides what he can click.
        Stage.Resize(ViewFit.Width, view.Height, StageDriver.Coarse, view.Side);
        Note($"has a window of {width} x {height}");
    }

    /// <summary>As the window does it while it is minimised.</summary>
    private void LeaveWindow(TimeSpan time)
    {
        TakeLeave();
        // A machine that stays awake goes on living through the time, marked as left for just as
        // long. Otherwise the stage is paused and the time is not lived through but handed over in
        // one piece.
        if (Stage.Machine.StaysAwake)
        {
            Note($"minimises the window for {time}, and it stays awake");
            Stage.Machine.LeaveAwake(true);
            Live(time.TotalSeconds);
            Stage.Machine.LeaveAwake(false);
            return;
        }
        Note($"minimises the window for {time}");
        // Before the pause, so that no gesture that was under way is carried on after it.
        Stage.Input.Cancel();
        Stage.Pause();
        life.OnLived(time.TotalSeconds);
        // Gets the same number of seconds as OnLived, so that both agree on how long he was away.
        Stage.Resume(time.TotalSeconds);
    }

    private void CloseLid(TimeSpan time)
    {
        Note($"lets the machine sleep for {time}");
        // Before the sleep, because TakeLeave stamps the leave with the clock, less ten seconds. A
        // payment of his own after that stamp explains a smaller purse, one before it doesn't.
        TakeLeave();
        world.Sleep(time);
        Stage.Pause();
        Stage.Resume(time.TotalSeconds);
    }

    /// <summary>Closes the program and opens it again. The server goes on meanwhile, or it is the program's own.</summary>
    private void BeginAgain()
    {
        // Also decides how long he stays away: 20 minutes to 30 days if the server ends too, one
        // second to ten minutes if it goes on. In one of three cases the time instead reaches 60
        // seconds past the end of the week, whatever becomes of the server.
        var endsServer = chance.Next(2) == 0;
        // Boards pay when their week is over.
        var time = chance.Next(3) == 0 ? TimeSpan.FromSeconds(world.Server.Get<Almanac>().GetPeriod(Cycle.Week).SecondsLeft + 60) : Pick(chance, endsServer ? absences : pauses);
        Note($"closes the program{(endsServer ? " and its server" : "")} for {time}");
        TakeLeave();
        // Read before the program closes, for PlayElsewhere may need it only after the next start.
        // Null, in at least one of four cases, means that nobody plays for him elsewhere.
        var gameCode = chance.Next(4) == 0 ? null : UserManager.I.userData?.gameCode;
        // Some things pay when their time is over, others are lost then.
        var playsAtOnce = chance.Next(2) == 0;
        if (gameCode != null && playsAtOnce)
            PlayElsewhere(gameCode);
        CloseProgram();
        if (endsServer)
            world.EndAsync().GetAwaiter().GetResult();
        // A server that goes on sleeps with its machine until shortly before: its own people need not play for days.
        var awake = endsServer || time < pauses[^1] ? time : pauses[^1];
        // With three days left in the week, time is three days and one minute. A server that goes
        // on sleeps for 2 days, 23 hours and 51 minutes and passes the last ten awake. If it ends,
        // or if time is shorter than ten minutes, awake equals time and the sleep is zero.
        world.Sleep(time - awake);
        world.Pass(awake);
        // After the time has passed and before the program starts, so that the program finds a
        // server again.
        if (endsServer)
            world.RestartAsync(settings).GetAwaiter().GetResult();
        StartProgram();
        if (gameCode != null && !playsAtOnce)
            PlayElsewhere(gameCode);
    }

    private void MakeWish()
    {
        // A tester turns a switch in one of six cases and tries a debug option in half of the
        // others, so five in twelve of his turns end in a wish. For anybody else it is always a
        // wish.
        if (isTester && chance.Next(6) == 0)
        {
            var key = Pick(chance, switches);
            Note($"turns the switch {key}");
            GamePrefs.SetBool(key, !DebugSwitches.IsOn(key));
            return;
        }
        if (isTester && chance.Next(2) == 0)
        {
            var options = catalog.All<DebugOption>().ToArray();
            var (title, option) = Pick(chance, options);
            Note($"tries \"{title}\"");
            option.Act();
            return;
        }
        // Here -1 stands for a value that is not wished for, and the steps below use it to take a
        // wish back. Card fields are not listed, as theirs is zero, the default.
        var wish = new CustomDataUpdate
        {
            gold = -1,
            gems = -1,
            level = -1,
            xp = -1,
            superBoostTime = -1,
            userRating = -1,
            seasonPassTier = -1,
            xpBoostWinStreak = -1,
            onARollWinCount = -1,
            onARollRecoverCount = -1,
            reroZurerPoints = -1,
            reroZurerDiceRolls = -1,
            vadavariReroPoints = -1,
            vadavariReroDiceRolls = -1,
        };
        var (what, change) = isPoor && chance.Next(3) == 0 ? emptyPurse : Pick(chance, wishes);
        Note($"has another {what}");
        change(wish, chance);
        // What is at stake, or shown and not yet paid, or bought and not yet heard of, is not in the purse that was wished for.
        if (Stage.Scenes.ActiveName == SceneNames.Game || route.IsUnwell || ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal))
            wish.gold = wish.gems = -1;
        // The answer has all packs of the album. If the line breaks it is repeated as it was, and knows nothing of those that came meanwhile.
        if (route.IsUnwell)
            wish.ccSetToUnlock = wish.ccWildCardsCount = wish.ccPacksToAdd = 0;
        // New levels are celebrated in the lobby only, one after the other.
        if (!IsHome || WaitlistManager.I.GetCountByType(WaitlistType.Levelup) > 0)
            wish.level = wish.xp = -1;
        // Has to follow the step that may take the level back. At level 8 a wish for 12 is shown,
        // as 4 lies within the bounds; one for 20 is not, nor is -1, which gives -9.
        wish.showLevelup = wish.level - UserManager.I.GetCurrentLevel() is > 0 and < MostCelebrations;
        TesterWish.Send(wish);
        // The answer tells of the whole purse, whatever came into it meanwhile.
        var isAnswered = Answers.AwaitAll();
        LiveUntil(isAnswered, PatienceWithAnswers);
    }

    private static readonly string[] switches = [DebugPrefs.CustomPlay, DebugPrefs.CustomDices, DebugPrefs.CustomPurchase, DebugPrefs.DisableFtuesAndPopups];

    /// <summary>
    /// Up to 89 gold and 2 gems. Only the poor get it directly, in one of three cases; otherwise
    /// they draw from the wishes like the rest.
    /// </summary>
    private static readonly (string What, Action<CustomDataUpdate, Random> Change) emptyPurse = ("purse, with next to nothing in it", static (wish, chance) => (wish.gold, wish.gems) = (chance.Next(90), chance.Next(3)));

    /// <summary>
    /// Each entry fills only its own fields and leaves the others as MakeWish has set them. An
    /// entry that stands twice, such as the purse, is drawn twice as often. The functions are
    /// static and get the Random passed in, so that they draw from the walker's own.
    /// </summary>
    private static readonly (string What, Action<CustomDataUpdate, Random> Change)[] wishes =
    [
        ("purse", static (wish, chance) => (wish.gold, wish.gems) = (Pick(chance, [0L, 90, 5000, 1_000_000, 5_000_000_000]), Pick(chance, [0L, 3, 200, 100_000]))),
        ("purse", static (wish, chance) => (wish.gold, wish.gems) = (1_000_000, 5000)),
        ("level", static (wish, chance) => (wish.level, wish.xp) = (Pick(chance, [2, 3, 5, 8, 12, 20, 30, 50]), 0)),
        ("level", static (wish, chance) => (wish.level, wish.xp) = (chance.Next(10, 40), 0)),
        ("boost", static (wish, chance) => wish.superBoostTime = chance.Next(3)),
        ("rating", static (wish, chance) => wish.userRating = chance.Next(100, 3000)),
        ("season pass", static (wish, chance) => wish.seasonPassTier = chance.Next(1, 30)),
        ("streak", static (wish, chance) => (wish.xpBoostWinStreak, wish.onARollWinCount, wish.onARollRecoverCount) = (chance.Next(5), chance.Next(5), chance.Next(3))),
        ("number of lucky dice", static (wish, chance) => (wish.rezezErerToAdd, wish.getResentRezezErer) = (chance.Next(1, 6), chance.Next(2) == 0)),
        ("number of dice rolls", static (wish, chance) => (wish.reroZurerPoints, wish.reroZurerDiceRolls) = (chance.Next(500), chance.Next(1, 30))),
        ("number of propellers", static (wish, chance) => (wish.vadavariReroPoints, wish.vadavariReroDiceRolls) = (chance.Next(500), chance.Next(1, 30))),
        ("number of card packs", static (wish, chance) => (wish.ccPacksToAdd, wish.ccWildCardsCount) = (chance.Next(1, 4), chance.Next(3))),
        ("set of cards", static (wish, chance) => wish.ccSetToUnlock = chance.Next(1, 12)),
        ("endless sale", static (wish, chance) => wish.ActiveTierForEverlastSale = chance.Next(1, 10)),
        ("membership", static (wish, chance) => wish.vipData = new VipData { VipExpireTime = Pick(chance, [30, 5000, 500_000]) }),
        ("membership", static (wish, chance) => wish.vipLeaderboardMemberCount = chance.Next(2, 30)),
        ("personal contact", static (wish, _) => wish.ResetRmData = true),
        ("stage of puzzles", static (wish, chance) => wish.completePuzzlesStage = true),
    ];
}
