using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Platform;

namespace Ruzizezare.Worlds.Walks;

// What the player sees, and what must not be so.
internal sealed partial class Walker
{
    private const double PatienceWithScreen = 120, PatienceWithLoader = 100, PatienceWithAnswers = 60, PatienceOnWayHome = 1200;

    private readonly HashSet<BaseModal> seen = [];
    private GameConfiguration? seenGame;
    private double hadChoiceAt, setOutAt, loadsSince = -1;

    /// <summary>After so many steps the player has had enough of the present game. Some are played to their end.</summary>
    private int interest;

    private static BaseModal? TopDialog => FindDialogs().LastOrDefault();

    private void OnWritten(LogEntry entry)
    {
        // That the server doesn't send its tables is worth a report, and no wonder on such a line. Nor is it that he has to sign in again after so long.
        if (entry.Level != LogLevel.Info && !(entry.Error is TimeoutException && route.IsUnwell) && !(entry.Text.Contains("user get error", StringComparison.Ordinal) && world.Clock.Now > TestTokens.Lifetime))
            walk.Tell($"{entry.Level}: {entry.Text}\n{entry.Error?.ToString() ?? Environment.StackTrace}");
    }

    private static BaseModal[] FindDialogs() => [.. ModalManager.I.Children.OfType<BaseModal>().Where(static modal => modal.IsActive)];

    /// <summary>Some dialogs leave by themselves after a moment.</summary>
    private void LookAtDialogs()
    {
        var open = FindDialogs();
        foreach (var modal in open)
            if (seen.Add(modal))
                walk.Sights.Add(Sights.Dialog(modal.Name!));
        seen.IntersectWith(open);
    }

    private void Watch()
    {
        LookForLies();
        if (GameManager.I.gameConfiguration is { } game && game != seenGame)
        {
            walk.Sights.Add(Sights.Game(GameKinds.Of(seenGame = game).GetType()));
            interest = isDevoted ? int.MaxValue : Pick(chance, [5, 15, int.MaxValue]);
        }

        var now = lived;
        var loads = FindDialogs().Any(static modal => modal is LoaderModal);
        // A loader is judged by its own patience, whatever came before it.
        if (route.IsUnwell || loads || FindChoices().Count > 0)
            hadChoiceAt = now;
        else if (now - hadChoiceAt > PatienceWithScreen)
            walk.Tell($"Nothing can be clicked for {PatienceWithScreen} s.");
        if (!loads)
            loadsSince = -1;
        else if (loadsSince < 0)
            loadsSince = now;
        else if (now - loadsSince > PatienceWithLoader)
            walk.Tell("The loader stays.");
    }

    /// <summary>Once all is answered, the player's purse holds what the server's books say.</summary>
    private void Reckon()
    {
        if (world.Server.Accounts.Change(static books => books.GetBalance()) is var balance && balance != default)
            walk.Tell($"The books don't balance: {balance}.");
        LookAtWords();
        LiveUntil(() => !route.IsUnwell, double.PositiveInfinity);
        if (!IsKnown)
            return;
        var isAnswered = Answers.AwaitAll();
        if (!LiveUntil(() => isAnswered() || !IsKnown, PatienceWithAnswers))
            walk.Tell("The server doesn't answer.");
        if (!LiveUntil(() => !IsKnown || CompareWithBooks().Count == 0, PatienceWithAnswers))
            foreach (var difference in CompareWithBooks())
                walk.Tell($"The player believes to have other {difference}.");
    }

    /// <summary>No word that stands still reaches out of the window, unless it can be scrolled there.</summary>
    private void LookAtWords()
    {
        Live(1);
        if (FindWordsOutside() is not { Count: > 0 } outside)
            return;
        Live(1); // some may only have been on their way
        foreach (var label in FindWordsOutside().Intersect(outside))
            walk.Tell($"\"{label.ShownText}\" reaches out of the window: {label.Path}");
    }

    private List<Label> FindWordsOutside() => [.. Stage.Root.FindAll<Label>().Where(label =>
    {
        if (label is not { IsActive: true, ShownText: { Length: > 0 } text, WorldScale.X: 1 } || IsClipped(label) || label.BoxesOf(0, text.Length) is not { Count: > 0 } boxes)
            return false;
        var (left, right) = (label.ToStage(new(boxes.Min(static box => box.Left), 0)).X, label.ToStage(new(boxes.Max(static box => box.Right), 0)).X);
        return left < -Stage.Side - 1 && right > 0 || right > Stage.Size.X + Stage.Side + 1 && left < Stage.Size.X;
    })];

    private static bool IsClipped(Node? node) => node != null && (node.Clips || IsClipped(node.Parent));

    /// <summary>The player is signed in, sees no reward that is only paid once he has seen it, and waits for no opponent: the server has put his stake aside already.</summary>
    private bool IsKnown => UserManager.I.userData != null && Network.IsConnected && !ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal) && GameManager.I.gameState != GameState.Matching;

    private List<string> CompareWithBooks() => Belongings.Compare(UserManager.I.userData!, world.Server);

    private bool LiveUntil(Func<bool> condition, double atMost)
    {
        for (var spent = 0d; !condition(); spent += frame)
        {
            if (spent > atMost)
                return false;
            driver.Frame(frame);
        }
        return true;
    }

    private void SetOutForHome()
    {
        goesHome = true;
        setOutAt = lived;
        Note("wants to go home");
    }

    /// <summary>From everywhere a way leads back to the lobby.</summary>
    private void GoOnHome()
    {
        if (IsHome)
        {
            goesHome = false;
            return;
        }
        if (lived - setOutAt > PatienceOnWayHome)
            walk.Tell("No way leads back to the lobby.");
        if (IsPlaying && interest > 0 && chance.Next(20) != 0)
        {
            // A long game is no wrong way.
            var before = lived;
            PlayOn();
            setOutAt += lived - before;
        }
        else if (chance.Next(2) == 0)
        {
            Note("presses Escape");
            Press(Key.Escape);
        }
        else if (FindChoices() is { Count: > 0 } choices)
            Click(Pick(chance, choices), "clicks, on the way home,");
    }
}
