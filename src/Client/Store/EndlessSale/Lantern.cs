/*
 * Stacks a wide glow, a dark lantern, a lit copy of it and up to two goods, all sized from one
 * width. Light fades the glow and the lit copy together, while the dark lantern beneath is left
 * unchanged. Fill can be called again, as it replaces the goods and does not touch the light.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Store;

/// <summary>A lantern with goods inside. Only the one whose turn it is gives light.</summary>
internal sealed class Lantern : Node
{
    /// <summary>
    /// Shares of the width: at width 116 the light is 217.5 across and starts at -50.75, so it
    /// reaches past both sides.
    /// </summary>
    private const float Proportion = 214f / 160, LightSize = 300f / 160, LightMiddle = 118f / 160;
    private const int MostGoods = 2;

    private readonly Sprite glow, lit;
    private readonly Node goods = new();

    public Lantern(float width)
    {
        Size = new Vector2(width, width * Proportion);
        Children.Add(
        [
            glow = new Sprite("cards/lantern/light") { Size = new Vector2(width * LightSize), Left = width * (1 - LightSize) / 2, Top = width * (LightMiddle - LightSize / 2) },
            new Sprite("cards/lantern/dark") { Size = Size },
            lit = new Sprite("cards/lantern/lit") { Size = Size },
            goods,
        ]);
        (goods.Left, goods.Top, goods.Size) = (width * .16f, width * .41f, new Vector2(width * .68f, width * .65f));
        Light = 0;
    }

    /// <summary>From 0 to 1.</summary>
    public float Light
    {
        get;
        set
        {
            field = value;
            glow.Alpha = lit.Alpha = value;
        }
    }

    public void Fill(IReadOnlyList<GameRewardsInfo> rewards)
    {
        goods.Children.Clear();
        var shown = rewards.Take(MostGoods).ToArray();
        var room = goods.Size * (shown.Length > 1 ? new Vector2(.62f, .72f) : new Vector2(.8f, .82f));
        foreach (var (i, reward) in shown.Index())
        {
            var thing = RewardLooks.GetPicture(reward, room);
            thing.AnchoredPosition = shown.Length == 1 ? Vector2.Zero : new Vector2(i == 0 ? -.2f : .2f, i == 0 ? -.1f : .08f) * goods.Size;
            // Inserting at the front reverses the order, so the first reward ends up as the last
            // child.
            goods.Children.Insert(0, thing);
        }
    }
}
