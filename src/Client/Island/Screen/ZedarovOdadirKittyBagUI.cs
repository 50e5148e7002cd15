/*
 * A button that shows the bag and the first few things in it. SetKittyBagRewards replaces all that
 * is shown with the list it is given, and an empty list closes the bag and hides the row.
 * PlayCollectionAnim only plays the sound and the squash; it does not touch the contents, so a new
 * find needs both calls.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Island;

/// <summary>What was found since the last checkpoint. There may be more than there is room for: a click tells all of it.</summary>
public sealed class ZedarovOdadirKittyBagUI : Pressable
{
    private const int MostShown = 3;

    private readonly Sprite bag = new("events/bag-closed") { Start = 0, Top = -16, Size = new Vector2(134), Pivot = new Vector2(.5f, .15f) };
    private readonly Row spoils = new() { Gap = 12, Height = 32 };

    public ZedarovOdadirKittyBagUI()
    {
        CatchesPointer = true;
        Surface = new PanelSurface();
        Children.Add(bag);
        Children.Add(new Column
        {
            Start = 128,
            End = 10,
            Top = 0,
            Bottom = 0,
            Gap = 8,
            Justify = Align.Center,
            Align = Align.Start,
            Children = { new Locale("YOUR_BAG") { Style = Styles.Label, MaxLines = 1, Shrinks = true }, spoils },
        });
    }

    /// <summary>Where things fly to.</summary>
    public Node Mouth => bag;

    public void SetKittyBagRewards(IReadOnlyList<GameRewardsInfo> rewards)
    {
        bag.PictureName = rewards.Count > 0 ? "events/bag" : "events/bag-closed";
        spoils.Active = rewards.Count > 0;
        spoils.Children.Clear();
        // Of five rewards the first three are shown, in the order of the list.
        foreach (var reward in rewards.Take(MostShown))
            spoils.Children.Add(IslandSpoils.Make(reward, 28));
    }

    public void PlayCollectionAnim()
    {
        AudioManager.I.PlayEffect(IslandSounds.Bag);
        bag.Scale = new Vector2(1.12f, .9f);
        bag.ScaleTo(1, .4f).With(Eases.OutBack);
    }

    /// <summary>
    /// PlayCollectionAnim writes the same scale; both come to rest at 1, so a changed resting size
    /// has to be changed in both.
    /// </summary>
    protected override void Refresh() => bag.Scale = new Vector2(IsPressed ? .97f : IsHovered || IsFocused ? 1.04f : 1);
}

