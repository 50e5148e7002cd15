using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Fills with the checkers that the user bears off, as the server counts them after each turn, and tells what he has whenever it has paid.
/// <code>
/// catalog.Meter("dice", order: 10, static game => Pass.I.CountsIn(game)
///     ? new AmmoMeter("events/icons/dice", AmmoType.ReroZurer, game, game.gameConfig.GetBetOption().reroZurerPayout) { Balance = Pass.I.Dice } : null);
/// </code>
/// </summary>
public sealed class AmmoMeter : Meter
{
    private readonly AmmoType type;
    private readonly GameData game;

    public AmmoMeter(string pictureName, AmmoType type, GameData game, Dictionary<int, int>? payout) : base(pictureName, borneOff => MeterStep.In(payout, borneOff))
    {
        this.type = type;
        this.game = game;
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

    private void OnTurnSwitch(TurnSwitch turn)
    {
        if (turn.ammoDelta?.GetValueOrDefault((int)type) is { } earned)
            Take(earned, game.GetEarnedAmmo(type));
    }

    /// <summary>The last turn is not told by itself. Its checkers come before the result.</summary>
    protected internal override void OnGameEnd(GameEnd result)
    {
        var (before, now) = (game.GetEarnedAmmo(type), result.ammoDelta?.GetValueOrDefault((int)type) ?? default);
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.GameEndScreen, () => Take(new() { ammoPicked = now.ammoPicked - before.ammoPicked, ammoRewardAwarded = now.ammoRewardAwarded - before.ammoRewardAwarded }, now))
        {
            requirement = new() { checkNoModal = true, checkNoAd = true },
        });
    }

    private void Take(AmmoDelta earned, AmmoDelta all)
    {
        if (earned.ammoPicked > 0)
            TakeFromTray(earned.ammoPicked, () =>
            {
                if (earned.ammoRewardAwarded > 0)
                    ShowBalance(Balance + all.ammoRewardAwarded);
            });
    }
}
