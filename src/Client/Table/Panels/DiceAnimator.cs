namespace Ruzizezare.Client.Table;

/// <summary>
/// Plays the throw of a player's dice and says when each of them lies still. Both do before the result of a roll is read, and nothing but
/// switching it off keeps it from coming to its end.
/// </summary>
public sealed class DiceAnimator(IReadOnlyList<Dice> dices)
{
    internal const float FirstSeconds = .62f, SecondSeconds = .69f;
    private Tween? first, second;

    public void Play()
    {
        Stop();
        first = Throw(dices[0], FirstSeconds, EventType.FirstDiceAnimationIsOver);
        second = Throw(dices[1], SecondSeconds, EventType.SecondDiceAnimationIsOver);
    }

    public void Stop()
    {
        first?.Kill();
        second?.Kill();
    }

    private static Tween Throw(Dice die, float seconds, EventType over) =>
        Tween.Run(seconds, t => die.Tumbling = t).With(Eases.Linear).For(die).OnDone(() => EventManager.I.TriggerEvent(over));
}
