/*
 * Records the gold and gems shown on the screen and judges the row of figures afterwards. The
 * constructor hangs Note into the player's frames, where it gathers the visible purses, demands
 * that they agree and adds a figure when it has changed. The assertions then read the two lists,
 * so they speak of what was seen, not of what the client holds.
 */
using System.Globalization;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;

namespace Ruzizezare.Play.Lobby;

/// <summary>What a player reads of his gold and gems, in every frame and wherever they stand.</summary>
internal sealed class PurseWatch
{
    private readonly List<long> gold = [], gems = [];

    public PurseWatch(TablePlayer player) => player.Watch(() =>
    {
        Note("coin", gold);
        Note("gem", gems);
    });

    /// <summary>Whether it has come to that.</summary>
    public bool Reads(Purse purse) => (gold.LastOrDefault(), gems.LastOrDefault()) == (purse.Gold, purse.Gems);

    /// <summary>
    /// Exactly one entry is allowed. A figure that left and came back would make three, and a purse
    /// never seen makes none.
    /// </summary>
    public void AssertUnchanged(Purse purse)
    {
        Assert.Equal([purse.Gold], gold);
        Assert.Equal([purse.Gems], gems);
    }

    /// <summary>The figures never fell back, nor were ahead of the coins that bring what they tell.</summary>
    public void AssertCountedUp(Purse before, Purse after)
    {
        AssertCountedUp(gold, before.Gold, after.Gold);
        AssertCountedUp(gems, before.Gems, after.Gems);
    }

    private static void AssertCountedUp(List<long> read, long before, long after)
    {
        var story = string.Join(' ', read);
        Assert.True((read[0], read[^1]) == (before, after), $"Not from {before} to {after}: {story}");
        Assert.True(read.SequenceEqual(read.Order()), $"It jumps back: {story}");
        // A gain of 3 needs at least 4 figures, so each step is seen; a gain of 500 needs 10. No
        // gain needs just the one.
        Assert.True(read.Count > Math.Min(after - before, 9), $"It does not count: {story}");
    }

    private static void Note(string picture, List<long> read)
    {
        // Gathers the counters with this picture and the player's own panel at the table, where
        // the label is found beside the picture through their parent.
        var purses = Stage.Current.Root.FindAll<Counter>().Where(counter => counter.Find<Sprite>()!.PictureName == picture).Select(static counter => (Node: (Node)counter, counter.Text))
            .Concat(Stage.Current.Root.FindAll<PlayerHandler>().Where(static panel => panel.IsSelfPlayer).SelectMany(static panel => panel.FindAll<Sprite>())
                .Where(sprite => sprite.PictureName == picture).Select(static sprite => (Node: sprite.Parent!, sprite.Parent!.Find<Label>()!.Text)));
        // Hidden purses are left out and equal ones merged. If none is visible, nothing is noted
        // and the last figure stands.
        var shown = purses.Where(static purse => purse.Node.IsActive).Select(static purse => long.Parse(purse.Text, CultureInfo.InvariantCulture)).Distinct().ToArray();
        Assert.True(shown.Length < 2, $"One purse reads {string.Join(" and ", shown)}.");
        if (shown is [var figure] && (read.Count == 0 || read[^1] != figure))
            read.Add(figure);
    }
}
