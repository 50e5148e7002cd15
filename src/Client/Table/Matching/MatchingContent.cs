/*
 * Registers with the catalog what the search for an opponent shows and plays: places, the private
 * kind of game, the join modal, samples, pictures and the looping sound. The names given here are
 * keys by which the matching screen and its reel fetch these things, so a name has to change on
 * both sides together.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine.Synthesis;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>The places of the arenas, and what is seen and heard while an opponent is searched for.</summary>
internal sealed class MatchingContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        // The key is matched with a bet option's arenaName. An arena without a place here leaves
        // the screen on its former surface, or on the plain night room.
        catalog.Add("Harbour", new PlaceRoom("harbour", 0xFF081B3D));
        catalog.Add("Bazaar", new PlaceRoom("bazaar", 0xFF2E0C1C));
        catalog.Add("Garden", new PlaceRoom("garden", 0xFF06222E));
        catalog.Add("Observatory", new PlaceRoom("observatory", 0xFF0D0830));
        catalog.Add("Palace", new PlaceRoom("palace", 0xFF3A1038));
        catalog.GameKind("private", new PrivateGameKind(), static game => game is { isRemoteGame: true, gameMode: GameMode.Private });
        catalog.Modal<JoinRoomModal>(ModalNames.JoinRoomModal);
        AddSamples(catalog);
        FaceReel.AddStripTo(catalog);
        catalog.Picture("versus", 96, 96, DrawVersus, bleed: 10);
        // The touches start at 0, .2, .4, .6 and .8, which is the pace of the reel's five faces
        // per second. A change to FacesPerSecond needs one here too.
        catalog.Sound(MatchingScreen.SearchSound, new Patch(1, static mix =>
        {
            // One touch for each face that passes.
            for (var i = 0; i < 5; i++)
                mix.Add(new Struck(Body.Ivory, 900 + 60 * (i % 2), .4f), .2f * i, .5f);
        }, level: .25f, loops: true));
    }

    private static void AddSamples(Catalog catalog)
    {
        catalog.Sample("matching/search", static () => new SampleSearch());
        catalog.Sample("matching/found", static () => new SampleSearch { IsFound = true });
        catalog.Sample("matching/private", static () => new SampleSearch { Room = "4820917" });
        catalog.Sample("matching/challenge", static () => new SampleSearch { Room = "4820917", Friend = "P2" });
        catalog.ModalSample("matching/join", static modals => modals.OpenModal(ModalNames.JoinRoomModal));
    }

    /// <summary>
    /// Paints from back to front: shadow, brass, then a dark disc that leaves a brass rim of 46 -
    /// 39.5 = 6.5. The shadow reaches down to 52 + 46 = 98 even before its blur, beyond the 96 of
    /// the picture, hence the bleed. The letters are a Locale that the screen lays on top.
    /// </summary>
    private static void DrawVersus(SKCanvas canvas)
    {
        canvas.Disc(48, 52, 46, SKColors.Black, .5f, blur: 4);
        canvas.Disc(48, 48, 46, Metal.Brass);
        canvas.Disc(48, 48, 39.5f, new SKColor(0xFF14204A));
        using (var points = Sketch.Rosette(48, 48, 27, 38, 24, .6f))
            canvas.Shape(points, Metal.Brass, .45f);
    }
}
