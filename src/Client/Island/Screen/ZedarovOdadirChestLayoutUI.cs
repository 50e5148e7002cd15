using System.Numerics;
using Ruzizezare.Protocol.Island;

namespace Ruzizezare.Client.Island;

/// <summary>The chests of a level, each in its place on the sand. Opened ones leave a hollow.</summary>
public sealed class ZedarovOdadirChestLayoutUI : Node
{
    private const float LongestDelay = .5f, Afterwards = .3f, HollowScale = .01f;

    /// <summary>Where a chest's foot is, nearly, and how wide it is there. By the names of <see cref="IslandChests.Slots"/>.</summary>
    private static readonly (float X, float Y, float Width)[] places =
    [
        (206, 352, 82), (322, 338, 82), (440, 352, 82),
        (134, 436, 94), (262, 424, 94), (386, 424, 94), (508, 436, 94),
        (206, 520, 106), (330, 532, 106), (452, 520, 106),
    ];

    private readonly Node hollows = new() { Inset = 0 };

    public event Action<string>? OnChestClicked;

    /// <summary>Of which level these are; no two levels ever have the same chests.</summary>
    private string shown = "";

    protected override void Build()
    {
        KeepsDirection = true;
        Children.Add(hollows);
    }

    public IEnumerable<ZedarovOdadirChestUI> Chests => Children.OfType<ZedarovOdadirChestUI>();

    /// <summary>Whether these are the chests that the server knows, though perhaps not all that are opened are gone yet.</summary>
    public bool Shows(IEnumerable<ChestData> chests) => shown == Describe(chests);

    /// <summary>Lays out a level. Its chests are there, and not to be seen before they have appeared.</summary>
    public void SetChestsData(IReadOnlyList<ChestData> chests)
    {
        DestroyAllChests();
        shown = Describe(chests);
        foreach (var chest in chests)
            if (FindPlace(chest.UiSlotId) is not { } place)
                Stage.Log.Write(LogLevel.Error, $"There is no place {chest.UiSlotId} for a chest.");
            else if (chest.IsClaimed)
                AddHollow(place);
            else
                Children.Add(new ZedarovOdadirChestUI(chest.ChestId!, IslandChests.Looks.Contains(chest.ChestType) ? chest.ChestType! : IslandChests.Looks[0])
                {
                    Size = new Vector2(place.Width, place.Width * .875f),
                    Left = place.X - place.Width / 2,
                    Top = place.Y - place.Width * .46f,
                    Alpha = 0,
                });
        foreach (var chest in Chests)
            chest.Clicked += () => OnChestClicked?.Invoke(chest.ChestId);
    }

    public void ShowAllChestsNoAnim()
    {
        foreach (var chest in Chests)
            chest.Alpha = 1;
    }

    public Task ShowAllChestAppearAnimations() => Awaitable.FromCallback(done =>
    {
        var appearing = new Sequence();
        foreach (var chest in Chests)
            appearing.CallAt(Stage.Random.NextSingle() * LongestDelay, chest.Appear);
        appearing.Wait(Afterwards).Call(done).For(this);
    });

    public ZedarovOdadirChestUI? FindChest(string id) => Chests.FirstOrDefault(chest => chest.ChestId == id);

    /// <summary>A hollow stays.</summary>
    public void DestroyChest(string id, string? slot)
    {
        if (FindChest(id) is not { } chest)
            return;
        chest.Destroy();
        if (FindPlace(slot) is { } place)
            AddHollow(place);
    }

    public void DestroyAllChests()
    {
        shown = "";
        foreach (var chest in Chests.ToArray())
            chest.DestroyNow();
        foreach (var hollow in hollows.Children.ToArray())
            hollow.DestroyNow();
    }

    private void AddHollow((float X, float Y, float Width) place)
    {
        var scale = place.Width * HollowScale;
        hollows.Children.Add(new Sprite("events/island/hollow") { Size = new Vector2(88, 38) * scale, Left = place.X - 44 * scale, Top = place.Y + 10 * scale });
    }

    private static (float X, float Y, float Width)? FindPlace(string? slot) => IslandChests.Slots.Index().Where(entry => entry.Item == slot).Select(static entry => places[entry.Index]).Cast<(float, float, float)?>().FirstOrDefault();

    private static string Describe(IEnumerable<ChestData> chests) => string.Join(' ', chests.Select(static chest => chest.ChestId));
}
