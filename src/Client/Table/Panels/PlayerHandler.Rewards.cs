using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

// Experience flies to the player from where it was earned.
public sealed partial class PlayerHandler
{
    private const float XpDelay = .5f, XpInterval = .25f, XpFlight = 1, XpRise = 50, XpStays = 2, XpSize = 34;

    private readonly Flash xpParticles = new() { Size = new Vector2(170), IgnoreLayout = true, Layer = 5 };
    private readonly Label xpGiven = new() { Style = Styles.Heading.OnPicture(), Layer = 5, Active = false };

    public void ShowXpAnim(int amount, Vector2 startPosition)
    {
        AudioManager.I.PlayEffect(AudioClipNames.xpIconAppear);
        for (var i = 0; i < amount; i++)
        {
            var isFirst = i == 0;
            var icon = new Sprite("xp") { Size = new Vector2(XpSize), Layer = 5, Active = false };
            Children.Add(icon);
            icon.WorldPosition = startPosition;
            var bend = startPosition + new Vector2(-Stage.Random.Next(50, 100), Stage.Random.Next(60, 100)) * WorldScale;
            var spin = Stage.Random.Next(-50, 50) * 10;
            icon.MoveAnimation(dpContainer.WorldPosition, bend, XpFlight).Delay(XpDelay + i * XpInterval)
                .OnStart(() =>
                {
                    icon.Active = true;
                    Tween.Run(XpFlight, t => icon.Rotation = -spin * t).With(Eases.Linear).For(icon);
                })
                .OnDone(() =>
                {
                    icon.Destroy();
                    if (isFirst)
                        ShowXpGiven(amount);
                    xpParticles.WorldPosition = dpContainer.WorldPosition;
                    xpParticles.Play(XpDelay);
                    AudioManager.I.PlayEffect(AudioClipNames.xpIconFX);
                });
        }
    }

    private void ShowXpGiven(int amount)
    {
        xpGiven.Text = string.Create(CultureInfo.InvariantCulture, $"+{amount} XP");
        xpGiven.Active = true;
        xpGiven.WorldPosition = dpContainer.WorldPosition;
        xpGiven.Shift = Vector2.Zero;
        xpGiven.ShiftTo(new Vector2(0, XpRise), XpStays).With(Eases.OutQuad).OnDone(() => xpGiven.Active = false);
    }
}
