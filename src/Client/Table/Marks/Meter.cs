using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Fills as the user plays, again and again. What waits for a free screen waits while pieces fly into it.
/// <code>
/// var meter = new Meter("events/icons/dice", static pieces => new(pieces % 5, 5, Reward: 2));
/// meter.Show(3);
/// meter.TakeFromTray(2, () => meter.ShowBalance(17));
/// </code>
/// </summary>
public partial class Meter : BaseComponent
{
    private const float Flight = .5f, TimeToSetOut = .3f, Bend = 100, PulseAt = .7f, PulseSeconds = .12f, DoneAt = .95f, BalanceStays = 1.4f;

    /// <summary>It must not cover the sound that tells whose turn it is.</summary>
    private const float PieceVolume = .45f;

    private readonly Func<int, MeterStep> stepAt;
    private int fills;

    /// <summary>All pieces of this game.</summary>
    public int Count { get; private set; }

    public void Show(int count)
    {
        Count = count;
        Show(stepAt(count));
    }

    /// <summary>Lets pieces fly in one after another. Each counts as it lands.</summary>
    /// <param name="done">All are there, and the picture has answered.</param>
    /// <param name="piece">Its picture; nothing for the user's own checkers.</param>
    public void Take(int pieces, Vector2 from, Action? done = null, string? piece = null)
    {
        if (!IsActive)
        {
            Show(Count + Math.Max(0, pieces));
            done?.Invoke();
            return;
        }
        fills++;
        WaitlistManager.I.HoldFor(this);
        AudioManager.I.PlayEffect(AudioClipNames.dailyLoginOpen);
        for (var i = 0; i < pieces; i++)
            Throw(piece ?? GetOwnChecker(), from, i * TimeToSetOut / pieces);
        new Sequence().Wait(PulseAt)
            .Append(picture.ScaleTo(1.1f, PulseSeconds).With(Eases.OutBack))
            .Append(picture.ScaleTo(1, PulseSeconds).With(Eases.InBack))
            .For(this);
        After(DoneAt, () =>
        {
            if (fills == 0)
                return;
            if (--fills == 0)
                WaitlistManager.I.Release(this);
            done?.Invoke();
        });
    }

    /// <summary>From the last checker that the user has borne off.</summary>
    public void TakeFromTray(int pieces, Action? done = null)
    {
        if ((GameManager.I.gameBoard as GameBoard)?.LastBorneOff is { } place)
            Take(pieces, place, done);
    }

    /// <summary>The full ring tells for a moment what the player has now.</summary>
    public void ShowBalance(int balance)
    {
        ShowFull(balance);
        After(BalanceStays, () => Show(Count));
    }

    /// <summary>The checkers lie in their places for the first turn.</summary>
    protected internal virtual void OnGameOpened()
    {
    }

    /// <summary>The game is over, and its result not shown yet.</summary>
    protected internal virtual void OnGameEnd(GameEnd result)
    {
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        fills = 0;
        foreach (var piece in flying.Children.ToArray())
            piece.Destroy();
        WaitlistManager.Instance?.Release(this);
    }

    private void Throw(string pieceName, Vector2 from, float delay)
    {
        var piece = new Sprite(pieceName) { Size = new Vector2(PieceSize), Active = false };
        flying.Children.Add(piece);
        piece.WorldPosition = from;
        var side = (Stage.Random.NextSingle() * 2 - 1) * Bend;
        piece.MoveAnimation(picture.WorldPosition, from + new Vector2(side, -Bend) * WorldScale, Flight).Delay(delay)
            .OnStart(() =>
            {
                piece.Active = true;
                AudioManager.I.PlayEffect(AudioClipNames.ping, PieceVolume);
            })
            .OnDone(() =>
            {
                piece.Destroy();
                Show(Count + 1);
                AudioManager.I.PlayEffect(AudioClipNames.xpIconFX, PieceVolume);
            });
    }

    private static string GetOwnChecker() => SideColors.FindChecker(GameManager.I.gameData?.selfIndex == 1 ? 1 : 0);
}
