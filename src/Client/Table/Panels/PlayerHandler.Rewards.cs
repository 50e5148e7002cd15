using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// What the player earns flies to him from where it was earned.
public sealed partial class PlayerHandler
{
    private const float PopUp = .2f, Interval = .25f, Glow = .5f, LabelStays = 2, LabelFades = .3f, IconSize = 34, EarnedRise = 25;

    private static readonly Prize experience = new("xp", "XP", Aside: (50, 100), Up: (60, 100), Flight: 1, Delay: .5f);

    /// <summary>Lights up behind the player's picture as something arrives there.</summary>
    private readonly Flash xpParticles = new() { Size = new Vector2(170), IgnoreLayout = true };

    /// <summary>What was earned a moment ago, by its unit.</summary>
    private readonly Dictionary<string, (Ribbon? Words, int Sum)> told = [];

    /// <summary>Hangs over the panel's upper edge: inside it the name and the clocks need all the room.</summary>
    private readonly Row gains = new() { Gap = 6, Top = -17, IgnoreLayout = true };

    public void ShowXpAnim(int amount, Vector2 startPosition) => FlyUp(experience, amount, startPosition);

    /// <summary>The double itself has earned it.</summary>
    public void ShowDoubleDicesXpAnim(int amount) => ShowXpAnim(amount, doubledDicesParticles.WorldPosition);

    /// <summary>Lets what a feature gives for a turn fly to the player from where he earned it.</summary>
    /// <param name="unit">What stands behind the amount.</param>
    public void ShowEarned(string picture, string unit, int amount, Vector2 startPosition) =>
        FlyUp(new(picture, unit, Aside: (60, 80), Up: (80, 100), Flight: .6f, Delay: .2f), amount, startPosition + new Vector2(0, EarnedRise) * WorldScale);

    private void FlyUp(Prize prize, int amount, Vector2 start)
    {
        // Over the board and the panels, but under the page that covers them when the game is over.
        var sky = Board?.selectedTokenParent ?? this;
        AudioManager.I.PlayEffect(AudioClipNames.xpIconAppear);
        for (var i = 0; i < amount; i++)
        {
            var isFirst = i == 0;
            var takeOff = prize.Delay + i * Interval;
            var icon = new Sprite(prize.Picture) { Size = new Vector2(IconSize), Scale = Vector2.Zero };
            sky.Children.Add(icon);
            icon.WorldPosition = start;
            icon.ScaleTo(1, PopUp).With(Eases.OutBack).Delay(takeOff - PopUp);
            var spin = Stage.Random.Next(-50, 50) * 10;
            Tween.Run(prize.Flight, t => icon.Rotation = -spin * prize.Flight * t).With(Eases.Linear).Delay(takeOff).For(icon);
            icon.FollowTransform(dpContainer, start + prize.Bend(Stage.Random) * WorldScale, prize.Flight).Delay(takeOff).OnDone(() =>
            {
                icon.Destroy();
                if (isFirst)
                    Tell(amount, prize.Unit);
                xpParticles.WorldPosition = dpContainer.WorldPosition;
                xpParticles.Play(Glow);
                AudioManager.I.PlayEffect(AudioClipNames.xpIconFX);
            });
        }
    }

    /// <summary>Stands over the player's name for a while. More of the same is added to it.</summary>
    private void Tell(int amount, string unit)
    {
        var (words, sum) = told.GetValueOrDefault(unit);
        if (words is not { IsAlive: true })
            gains.Children.Add(words = new Ribbon("", RibbonKind.Today));
        else
            amount += sum;
        told[unit] = (words, amount);
        words.Text = string.Create(CultureInfo.InvariantCulture, $"+{amount} {unit}");
        Stage.Tweens.KillAll(words);
        words.Alpha = 1;
        words.FadeTo(0, LabelFades).Delay(LabelStays - LabelFades).OnDone(words.Destroy);
    }

    /// <param name="Aside">From where to where the way bends to the side, and likewise <paramref name="Up"/>.</param>
    /// <param name="Delay">Until the first one takes off.</param>
    private sealed record Prize(string Picture, string Unit, (int Least, int Most) Aside, (int Least, int Most) Up, float Flight, float Delay)
    {
        public Vector2 Bend(Random random) => new(-random.Next(Aside.Least, Aside.Most), random.Next(Up.Least, Up.Most));
    }
}
