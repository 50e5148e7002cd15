using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>A set of dice or a board on its card: in use, owned, for sale, half collected or still to be had.</summary>
public sealed class CollectionsItemCard : ItemCard
{
    private const int AllFaces = 6;

    private static readonly Vector2 pictureRoom = new(112, 92);

    /// <summary>Shows another one. Nothing of the one before remains.</summary>
    internal void Show(Collectible item)
    {
        Name = item.Id;
        Title = item.Name;
        Picture = new Sprite(item.CardPicture) { Size = pictureRoom };
        Rarity = item.Rarity;
        var isForSale = !item.IsOwned && item.Gems > 0;
        Chosen = item.IsActive;
        Locked = item is { IsActive: false, IsOwned: false } && !isForSale;
        var isHalfThere = Locked && item.Faces > 0;
        Note = item.IsActive ? "IN_USE" : item.IsOwned ? "OWNED" : isForSale || isHalfThere ? "" : item.Offer?.Note ?? "";
        Action = isForSale ? Price(item.Gems) : isHalfThere ? Progress(item.Faces) : null;
    }

    private static Row Price(long gems) => new()
    {
        Gap = 6,
        Justify = Align.Center,
        Children = { new Sprite("gem") { Size = new Vector2(22) }, new Label($"{gems}") { Style = Styles.Label } },
    };

    private static Bar Progress(int faces) => new()
    {
        Height = 22,
        Value = (float)faces / AllFaces,
        Children = { new Label($"{faces}/{AllFaces}") { Style = Styles.OnBar } },
    };
}
