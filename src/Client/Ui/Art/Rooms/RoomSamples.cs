/*
 * Hands the catalog one sample for each backdrop, named under "rooms/". The backdrops are created
 * at once in AddTo, while the lambda builds the node that shows one whenever the catalog calls it.
 */
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>What hangs behind whole screens, in the gallery.</summary>
internal sealed class RoomSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        Add("plain", NightRoom.Plain);
        Add("lobby", NightRoom.Lobby);
        Add("festive", NightRoom.Festive);
        Add("table-cloth", new TableCloth());
        Add("loading", new HarbourTable());
        Add("stars", new TableInPlace("observatory", 0xFF0D0830));
        Add("harbour", new PlaceRoom("harbour", 0xFF081B3D));

        void Add(string name, Surface room) => catalog.Sample($"rooms/{name}", () => new Node { Inset = 0, Surface = room });
    }
}
