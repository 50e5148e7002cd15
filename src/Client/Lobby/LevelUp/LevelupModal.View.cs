/*
 * Builds the level dialog's nodes once and refills them for each level. Celebrate calls ShowLevel,
 * ShowFeatures, ClearRewards and ShowReward before PlayEntry, which animates only the rewards and
 * boxes that are in the tree at that moment. The continue button leads to CloseModal, which may
 * celebrate the next level in this same dialog, so the rewards and boxes of the level before are
 * destroyed first.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Rewards;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

public sealed partial class LevelupModal
{
    /// <summary>
    /// Parts start .14 s apart but take .35 s each, so neighbours overlap: the first runs from .14
    /// to .49, the second from .28 to .63.
    /// </summary>
    private const float PartInterval = .14f, PartSeconds = .35f, SmallestPart = .6f;
    private const int MostInRow = 3;

    private readonly Locale congratulation = new() { Style = Styles.Body, Align = Align.Center };
    private readonly Label level = new() { Style = Styles.Display, Align = Align.Center };
    private readonly Label title = new() { Style = Styles.Heading, Align = Align.Center, Shrinks = true };
    private readonly Row rewards = new() { Gap = 12, Justify = Align.Center, Padding = (0, 10, 0, 0) };
    private readonly Column features = new() { Gap = 12, Align = Align.Center };
    private readonly Button continueButton = new("CONTINUE") { Height = 68, MinWidth = 280 };
    private Sequence? entry;

    protected override void Build()
    {
        continueButton.Clicked += CloseModal;
        var shareBtn = new IconButton(Icons.ShareVariant) { Name = "Share", Top = 24, End = 24, IgnoreLayout = true };
        shareBtn.Children.Add(new NativeShare { graphicsParent = [continueButton, shareBtn] });
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Picture = "trophy",
            Children =
            {
                new Snippets { Width = 560, Height = 250, Top = -150, IgnoreLayout = true },
                congratulation, level, title, rewards, features,
                new DialogButtons { Children = { continueButton } },
                shareBtn,
            },
        });
    }

    private void ShowLevel(int number, string sign)
    {
        // Level 4 still gets CONGO_LEVEL_UP, level 5 the plain YOU_R_NOW.
        congratulation.SetLocaleText(number < FirstPlainLevel ? "CONGO_LEVEL_UP" : "YOU_R_NOW");
        level.Text = $"{number}";
        title.Text = sign;
    }

    /// <summary>Only what has a picture shows.</summary>
    private void ShowFeatures(IEnumerable<FeatureType> opened)
    {
        Clear(features);
        var shown = opened.Where(static feature => FeatureManager.I.IsRegistered(feature) && FeatureManager.I.GetFeatureRefs(feature)?.FeatureSprite != null).ToArray();
        // The picture size goes by the total, not by the row: four features make rows of three and
        // one, all with pictures of 68, while three features get 96.
        foreach (var inRow in shown.Chunk(MostInRow))
            features.Children.Add(new Row { Gap = 12, Align = Align.Stretch, Children = { inRow.Select(feature => MakeBox(feature, isOneOfMany: shown.Length > MostInRow)) } });
        features.Active = shown.Length > 0;
    }

    /// <summary>
    /// The feature must have passed the filter in ShowFeatures, since its refs and sprite are taken
    /// here without a null check.
    /// </summary>
    private static FeatureBox MakeBox(FeatureType feature, bool isOneOfMany)
    {
        var box = new FeatureBox { Width = 157, PictureSize = isOneOfMany ? 68 : 96 };
        box.Initialize(FeatureManager.I.GetFeatureTitle(feature), FeatureManager.I.GetFeatureRefs(feature)!.FeatureSprite!);
        return box;
    }

    private void ClearRewards()
    {
        Clear(rewards);
        rewards.Active = false;
    }

    private void ShowReward(GameRewardsInfo reward)
    {
        rewards.Children.Add(new RewardItem(reward));
        rewards.Active = true;
    }

    /// <summary>The parts come in one after the other. The player need not wait for the last of them.</summary>
    private void PlayEntry()
    {
        // The player may go on before the last part is in, so the old sequence can still be
        // running on level and title, and on rewards already destroyed.
        entry?.Kill();
        entry = new Sequence();
        var at = 0f;
        foreach (var part in (Node[])[level, title, .. rewards.Children, .. features.FindAll<FeatureBox>()])
        {
            // Set at once and not by the tween, which starts only at its place in the sequence;
            // until then the part would stand there in full.
            part.Alpha = 0;
            part.Scale = new Vector2(SmallestPart);
            at += PartInterval;
            entry.Insert(at, part.FadeTo(1, PartSeconds));
            entry.Insert(at, part.ScaleTo(1, PartSeconds).With(Eases.OutBack));
        }
    }

    private static void Clear(Node list)
    {
        // Loops over a copy, so destroying a child cannot disturb the list being walked.
        foreach (var child in list.Children.ToArray())
            child.Destroy();
    }

    private sealed class Snippets : Node
    {
        private const float Reach = 20;

        protected override void Draw(SKCanvas canvas)
        {
            // Keeps a margin of Reach on each side: of 560 by 250, the confetti is given 520 by
            // 210.
            canvas.Translate(Reach, Reach);
            Confetti.Draw(canvas, Width - 2 * Reach, Height - 2 * Reach, count: 30, seed: 7);
        }

        protected override Caching Caching => Caching.Picture;
    }
}
