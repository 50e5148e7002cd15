using System.Numerics;

namespace Ruzizezare.Worlds.Walks;

// What some hands do by themselves, whatever has come on the screen since.
internal sealed partial class Walker
{
    private const float Shaking = 3;

    private readonly Random hands;
    private readonly Habit habit;

    /// <summary>Things in the lobby that lead to games with rules of their own.</summary>
    private static readonly string[] games = ["tournament", "tournament", "vip", "puzzles", "bots"];

    private bool isDevoted;

    private enum Habit
    {
        None,
        DoubleClicks,
        GoesOnClicking,
        KeepsPressingEnter,
    }

    /// <summary>From now on he comes for one kind of game, has what it takes, plays to the end, and is often called away.</summary>
    public void Devote() => (favourite, isDevoted, isToPlayForYears) = (Pick(hands, games), true, true);

    /// <summary>After a click at this place.</summary>
    private void FollowHabit(Vector2 place)
    {
        if (habit == Habit.None || hands.Next(3) == 0)
            return;
        var times = habit == Habit.DoubleClicks ? 1 : hands.Next(2, 7);
        Note($"{(habit == Habit.KeepsPressingEnter ? "presses Enter" : "clicks there")} {times} more times");
        for (var more = times; more > 0; more--)
        {
            Live(habit switch
            {
                Habit.DoubleClicks => Between(.05f, .35f),
                Habit.GoesOnClicking => Between(.2f, .5f),
                _ => Between(.15f, .7f),
            });
            if (habit == Habit.KeepsPressingEnter)
                Press(Key.Enter);
            else
                driver.Click(place + new Vector2(Between(-Shaking, Shaking), Between(-Shaking, Shaking)));
        }
    }

    private float Between(float least, float most) => least + (most - least) * hands.NextSingle();
}
