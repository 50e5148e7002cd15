using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Fills with the checkers that the user bears off, or with the ammo that lay on his points, as the server counts them after each turn. It tells
/// what he has whenever it has paid.
/// <code>
/// catalog.Meter("dice", order: 10, static game => Pass.I.CountsIn(game)
///     ? new AmmoMeter("events/icons/dice", AmmoType.ReroZurer, game, pieces => MeterStep.In(payout, pieces)) { Balance = Pass.I.Dice } : null);
/// </code>
/// </summary>
public sealed partial class AmmoMeter : Meter
{
    private readonly AmmoType type;
    private readonly GameData game;
    private readonly bool countsCheckers;

    public AmmoMeter(string pictureName, AmmoType type, GameData game, Func<int, MeterStep> stepAt) : base(pictureName, stepAt)
    {
        this.type = type;
        this.game = game;
        countsCheckers = !game.IsAmmoEnabledForGame(type);
        Show(game.GetEarnedAmmo(type).ammoPicked);
    }

    /// <summary>What the user had before this game.</summary>
    public required int Balance { get; init; }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameManager.I.TurnSwitched += OnTurnSwitch;
    }

    protected override void OnDisable()
    {
        GameManager.Instance?.TurnSwitched -= OnTurnSwitch;
        base.OnDisable();
    }

    /// <summary>The last turn is not told by itself. Its checkers come before the result.</summary>
    protected internal override void OnGameEnd(GameEnd result)
    {
        if (!countsCheckers)
            return;
        var (before, now) = (game.GetEarnedAmmo(type), result.ammoDelta?.GetValueOrDefault((int)type) ?? default);
        TakeCheckers(now.ammoPicked - before.ammoPicked, now.ammoRewardAwarded - before.ammoRewardAwarded, now);
    }

    private void OnTurnSwitch(TurnSwitch turn)
    {
        var (earned, all) = (turn.ammoDelta?.GetValueOrDefault((int)type) ?? default, game.GetEarnedAmmo(type));
        if (countsCheckers)
            TakeCheckers(earned.ammoPicked, earned.ammoRewardAwarded, all);
        else
            TakePieces([.. (turn.ammoDataChange ?? []).SelectMany(static point => point.Value.Select(item => (point.Key, Item: item))).Where(piece => piece.Item.collected && piece.Item.ammoType == type)], earned.ammoRewardAwarded, all);
    }

    private void TakeCheckers(int checkers, int reward, AmmoDelta all)
    {
        if (checkers > 0)
            TakeFromTray(checkers, () => TellOf(reward, all));
    }

    /// <summary>Several points fly at once, and what they have earned together is told once.</summary>
    private void TakePieces((int Point, AmmoData Item)[] pieces, int reward, AmmoDelta all)
    {
        var picture = Stage.Catalog.Find<AmmoPicture>($"{type}")?.Picture;
        foreach (var (i, (point, item)) in pieces.Index())
            Take(item.units, (GameManager.I.gameBoard as GameBoard)?.GetNextPlace(point) ?? Vector2.Zero, i == pieces.Length - 1 ? () => TellOf(reward, all) : null, picture);
    }

    private void TellOf(int reward, AmmoDelta all)
    {
        if (reward > 0)
            ShowBalance(Balance + all.ammoRewardAwarded);
    }
}
