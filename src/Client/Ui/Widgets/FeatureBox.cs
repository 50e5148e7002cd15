/*
 * Lays a picture above its name in a narrow panel and can fade the whole in. Initialize fills both
 * children; Hide and FadeIn work on the box's own Alpha and Scale, so neither touches what it
 * shows.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Something that a new level has opened.</summary>
public class FeatureBox : Panel
{
    private readonly Sprite featureImage = new() { Size = new Vector2(96) };
    private readonly Locale featureNameText = new() { Style = Styles.Label, Align = Align.Center, Shrinks = true, Balances = true };

    public float PictureSize { set => featureImage.Size = new Vector2(value); }

    /// <param name="featureName">The key of a text.</param>
    /// <param name="featureSprite">The picture's name in the catalog.</param>
    public void Initialize(string featureName, string featureSprite)
    {
        featureNameText.SetLocaleText(featureName);
        featureImage.PictureName = featureSprite;
    }

    public void Hide()
    {
        // A fade still running would raise Alpha again after it is set to 0. Active stays as it
        // is.
        Stage.Tweens.KillAll(this);
        Alpha = 0;
    }

    public Sequence FadeIn()
    {
        Hide();
        Scale = Vector2.Zero;
        // Both run side by side, so the whole takes .4 seconds, the longer of the two.
        return new Sequence().Join(this.FadeTo(1, .3f)).Join(this.ScaleTo(1, .4f).With(Eases.OutBack));
    }

    protected override void Build()
    {
        base.Build();
        Width = 168;
        Gap = 10;
        Children.Add(featureImage);
        Children.Add(featureNameText);
    }
}
