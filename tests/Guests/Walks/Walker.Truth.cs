using System.Text.RegularExpressions;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;

namespace Ruzizezare.Worlds.Walks;

// What the screen says, held against what is so.
internal sealed partial class Walker
{
    private const double PatienceWithLies = 8;
    private static readonly TimeSpan lineAtEase = TimeSpan.FromMinutes(1);

    private readonly Dictionary<string, double> untrueSince = [];

    /// <summary>Much is untrue for a moment, while it moves or an answer is on its way. A lie stays.</summary>
    private void LookForLies()
    {
        var lies = FindLies();
        foreach (var mended in untrueSince.Keys.Except(lies).ToArray())
            untrueSince.Remove(mended);
        foreach (var lie in lies)
            untrueSince.TryAdd(lie, lived);
        lies.RemoveWhere(lie => lived - untrueSince[lie] < PatienceWithLies);
        // It may have been true between two looks, and what has waited for a hasty player may just be coming.
        for (var looks = 0; looks < 24 && lies.Count > 0; looks++)
        {
            Live(.25);
            lies.IntersectWith(FindLies());
        }
        foreach (var lie in lies)
            walk.Tell(lie);
        if (Stage.Scenes.ActiveName == SceneNames.Game && route.Slowness == default && !route.IsUnwell && world.Clock.Now - route.OpenedAt > lineAtEase
            && FindDialogs().Any(static dialog => dialog is CommonModal && dialog.FindAll<Locale>().Any(static text => text.LocaleTag == "SOMETHING_WENT_WRONG")))
            walk.Tell("Something went wrong in a game whose line is whole.");
    }

    private HashSet<string> FindLies()
    {
        using var visit = Stage.Enter();
        var lies = FindOddWords().Concat(FindCoveredButtons()).Concat(FindEndlessSounds()).ToHashSet();
        if (!route.IsUnwell && Stage.Scenes.ActiveName == SceneNames.Game && GameManager.I is { gameState: GameState.Active, gameData: { } game } && Stage.Root.Find<GameBoard>() is { IsActive: true } board)
            lies.UnionWith(CompareTable(game, board));
        // Some pages of the lobby have no purse, and at the table it may lack what the player is to be told of at home.
        if (IsHome && Stage.Root.FindAll<ConsumableButton>().Any(static purse => purse.IsActive) && UserManager.I.userData is { } user && (user.GetUnseen(GameCurrencyType.Gold), user.GetUnseen(GameCurrencyType.Gem)) != default)
            lies.Add("The player reads of less than there is in his purse.");
        return lies;
    }

    /// <summary>Each checker lies where the game has it, and the player is offered what he can do.</summary>
    private static IEnumerable<string> CompareTable(GameData game, GameBoard board)
    {
        for (var seat = 0; seat < 2; seat++)
            foreach (var (holder, stack) in Enumerable.Range(0, Place.Points).Select(point => ((TokenHolder)board.GetPointHandler(point)!, game.GetPointData(seat, point) ?? []))
                .Append((board.GetBarHandler(seat), game.GetBarData(seat))).Append((board.GetBearingSlotHandler(seat), game.GetBearingOffData(seat))))
            {
                var shown = holder.tokens.Where(token => token.PlayerIndex == seat).Select(static token => token.TokenIndex).ToArray();
                if (!shown.SequenceEqual(stack))
                    yield return $"{holder.Name} shows the checkers {string.Join(' ', shown)}, and the game has {string.Join(' ', stack)}.";
            }

        if (game.gameConfig is { isSpectator: true } or { isTutorial: true } || TopDialog != null || IsCovered || game.isDoubleActive || game.GetActivePlayer() is not { playerType: PlayerType.Self } player)
            yield break;
        var canMove = player.playerState == PlayerState.TokenMove ? game.GetActiveTokensWithSteps(player.rolledDices, player.index).Keys.Order().ToArray() : [];
        var offered = board.FindAll<TokenHandler>().Where(static token => token is { IsActive: true, IsMovable: true }).Select(static token => token.TokenIndex).Order().ToArray();
        if (!offered.SequenceEqual(canMove))
            yield return $"The checkers {string.Join(' ', canMove)} can move, and {string.Join(' ', offered)} are offered.";
        else if (canMove.Length == 0 && !board.IsUndoActive && !board.actions.doneButton.InvitesClick && !board.GetPlayerHandler(player.index).RollButton.Active && !game.IsPlayerBlocked(player.index))
            yield return $"It is the player's turn, and there is nothing to do ({player.playerState}).";
    }

    /// <summary>Keys of texts, places for values, times before now.</summary>
    private IEnumerable<string> FindOddWords() => Stage.Root.FindAll<Label>()
        .Where(static label => label.IsActive && OddWords().IsMatch(label.ShownText) && !Array.Exists(texts, written => written.Length > 0 && label.ShownText.Contains(written, StringComparison.Ordinal)))
        .Select(static label => $"\"{label.ShownText}\" is read at {label.Path}.");

    [GeneratedRegex(@"^[A-Z][A-Z0-9]*(_[A-Z0-9]+)+$|\{\d*\}|NaN|^-\d+:")]
    private static partial Regex OddWords();

    /// <summary>No dialog lies over a later one.</summary>
    private IEnumerable<string> FindCoveredButtons()
    {
        var dialogs = FindDialogs();
        return from button in Stage.Root.FindAll<Pressable>()
               where button is { IsActive: true, InvitesClick: true } && IsSeen(StageDriver.MiddleOf(button))
               let cover = Stage.Input.NodeAt(StageDriver.MiddleOf(button))?.FindParent<BaseModal>()
               where cover != null && Array.IndexOf(dialogs, cover) < Array.IndexOf(dialogs, button.FindParent<BaseModal>())
               select $"{NameOf(button)} lies under {cover.Name}, which was there before.";
    }

    /// <summary>A search, a fuse or an engine is heard as long as its page is there.</summary>
    private IEnumerable<string> FindEndlessSounds() => IsHome || IsPlaying
        ? Stage.Sound.Playing.Where(sound => sound is { Loops: true, IsPaused: false } && sound.Group == Stage.Sound.Effects).Select(static sound => $"The sound {sound.Name} goes on.")
        : [];
}
