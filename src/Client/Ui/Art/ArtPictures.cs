/*
 * Fills a catalog with pictures, each given as a name, a size and a callback that paints it on a
 * canvas. AddTo calls one method for each group, and these share nothing but the catalog. Several
 * families come from loops over enums or tables, with the value as part of the name, as in
 * "gem/violet". Renaming an enum value therefore renames its pictures too, and whoever asks for
 * the old text must follow.
 */
using Ruzizezare.Client.Ui.Art.Faces;
using Ruzizezare.Client.Ui.Art.Places;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The names under which screens ask for the pictures that several features share.</summary>
internal sealed class ArtPictures : IContent
{
    public void AddTo(Catalog catalog)
    {
        AddMoney(catalog);
        AddPrizes(catalog);
        AddCards(catalog);
        AddPieces(catalog);
        AddRanks(catalog);
        AddPlaces(catalog);
        AddFaces(catalog);
        catalog.Picture("mark", 200, 200, Mark.Draw, bleed: 22);
    }

    private static void AddMoney(Catalog catalog)
    {
        catalog.Picture("coin", 100, 100, canvas => Coin.Draw(canvas, 50, 47.5f, 44));
        for (var i = 0; i <= GoldHeap.Largest; i++)
        {
            // A lambda captures the variable and not its value, and a for loop has a single i.
            // Without this copy, a callback that runs after the loop would see i as
            // GoldHeap.Largest + 1 for every heap.
            var size = i;
            catalog.Picture($"gold/{size}", 152, 108, canvas => GoldHeap.Draw(canvas, size), bleed: 16);
        }
        catalog.Picture("gem", 100, 100, canvas => Gem.Draw(canvas, 50, 49, 96));
        // Unlike the i of a for loop, a foreach variable is new in each round, so the callback can
        // capture it without a copy.
        foreach (var color in Enum.GetValues<GemColor>())
            catalog.Picture($"gem/{Word(color)}", 100, 100, canvas => Gem.Draw(canvas, 50, 49, 96, color));
        catalog.Picture("gems", 120, 100, canvas =>
        {
            Gem.Draw(canvas, 34, 58, 52);
            Gem.Draw(canvas, 86, 58, 52);
            // Painted last, so that the larger gem lies over the two beside it.
            Gem.Draw(canvas, 60, 44, 66);
        });
    }

    private static void AddPrizes(Catalog catalog)
    {
        catalog.Picture("rating", 110, 140, canvas => Medal.Draw(canvas, Metal.Crystal, Ribbon.Violet), bleed: 6);
        catalog.Picture("trophy", 140, 160, canvas => Trophy.Draw(canvas), bleed: 10);
        catalog.Picture("trophy/silver", 140, 160, canvas => Trophy.Draw(canvas, Metal.Silver), bleed: 10);
        catalog.Picture("trophy/bronze", 140, 160, canvas => Trophy.Draw(canvas, Metal.Bronze), bleed: 10);
        foreach (var kind in Enum.GetValues<ChestKind>())
        {
            // Both names come from the enum value, so a new ChestKind gets a closed and an open
            // picture without a change here, provided that Chest.Draw can paint it.
            catalog.Picture($"chest/{Word(kind)}", 160, 140, canvas => Chest.Draw(canvas, kind), bleed: 12);
            catalog.Picture($"chest/{Word(kind)}/open", 160, 140, canvas => Chest.Draw(canvas, kind, open: true), bleed: 12);
        }
        catalog.Picture("burst", 400, 400, canvas => Burst.Draw(canvas, 0xFFFFD98A));
        catalog.Picture("burst/lit", 400, 400, canvas => Burst.Draw(canvas, Burst.Periwinkle, 22, litCore: true));
    }

    private static void AddCards(Catalog catalog)
    {
        foreach (var color in Enum.GetValues<CardColor>())
        {
            // A new CardColor is picked up by this loop, but CardPack and CardBack each hold a
            // table of tones that throws for a colour it does not list. Extend both tables
            // together with the enum.
            catalog.Picture($"cards/pack/{Word(color)}", 120, 160, canvas => CardPack.Draw(canvas, color), bleed: 8);
            catalog.Picture($"cards/back/{Word(color)}", 120, 168, canvas => CardBack.Draw(canvas, color), bleed: 12);
        }
    }

    private static void AddPieces(Catalog catalog)
    {
        // The number in the name is the position in DieMaterial.Sets, from 0: the first set
        // becomes "diceIcon0". Reordering the sets changes what the existing names show.
        foreach (var (i, material) in DieMaterial.Sets.Index())
            catalog.Picture($"diceIcon{i}", 120, 96, canvas => SolidDie.DrawPair(canvas, material), bleed: 8);
        catalog.Picture("checkers/three", 130, 70, canvas =>
        {
            SolidChecker.Draw(canvas, 28, 34, 24, CheckerColors.Ivory);
            SolidChecker.Draw(canvas, 102, 34, 24, CheckerColors.Ivory);
            // The front checker comes last because it is larger and overlaps the two behind it.
            SolidChecker.Draw(canvas, 65, 28, 28, CheckerColors.Ivory);
        });
        catalog.Picture("checkers", 120, 70, canvas =>
        {
            SolidChecker.Draw(canvas, 36, 32, 28, CheckerColors.Ivory);
            SolidChecker.Draw(canvas, 82, 28, 28, CheckerColors.Night);
        });
    }

    private static void AddRanks(Catalog catalog)
    {
        ReadOnlySpan<(string Crown, Metal Metal)> ranks = [("gold_crown", Metal.Gold), ("silver_crown", Metal.Silver), ("bronze_crown", Metal.Bronze)];
        for (var i = 0; i < ranks.Length; i++)
        {
            // A lambda cannot capture a span, so the entry is unpacked into locals that belong to
            // this round. The key needs no such care, since i + 1 is put into the text at once: i
            // = 0 gives "gold_crown" and badge 1.
            var (crown, metal) = ranks[i];
            catalog.Picture($"Sprites/Crowns/{crown}", 120, 96, canvas => Crown.Draw(canvas, metal));
            catalog.Picture($"Sprites/RankBadges/{i + 1}", 100, 100, canvas => Coin.Draw(canvas, 50, 47.5f, 44, metal, struck: false));
        }
        catalog.Picture("Sprites/Crowns/vip_crown", 120, 96, static canvas => Crown.Draw(canvas, Metal.Gold, GemColor.Violet, GemColor.Violet));
        catalog.Picture("Sprites/RankBadges/default", 100, 100, canvas =>
        {
            // Has the centre and radius of the coins used for badges 1 to 3, so a plain badge
            // lines up with them in a list.
            canvas.Disc(50, 47.5f, 44, Fill.Down(Palette.Night500, Palette.Night700));
            canvas.Ring(50, 47.5f, 43, Palette.Night300, 2, .6f);
        });
    }

    private static void AddPlaces(Catalog catalog)
    {
        catalog.Picture("places/harbour", 400, 340, Harbour.Draw);
        catalog.Picture("places/bazaar", 400, 340, Bazaar.Draw);
        catalog.Picture("places/garden", 400, 340, Garden.Draw);
        catalog.Picture("places/observatory", 400, 340, Observatory.Draw);
        catalog.Picture("places/palace", 400, 340, Palace.Draw);
    }

    private static void AddFaces(Catalog catalog)
    {
        ReadOnlySpan<(string Name, Person Person)> people =
        [
            ("leyla", Person.Leyla), ("marco", Person.Marco), ("amara", Person.Amara), ("otto", Person.Otto), ("yuki", Person.Yuki),
            ("samir", Person.Samir), ("nadia", Person.Nadia), ("finn", Person.Finn), ("ines", Person.Ines), ("kofi", Person.Kofi),
            ("zora", Person.Zora), ("bruno", Person.Bruno), ("flora", Person.Flora), ("hakim", Person.Hakim), ("odile", Person.Odile),
        ];
        // The name and the person are new variables in each round, so each callback keeps its own
        // face. The name is written out in the table and does not come from the Person member.
        foreach (var (name, person) in people)
            catalog.Picture($"faces/{name}", 120, 120, canvas => Face.Draw(canvas, person));
        catalog.Picture("faces/automaton", 120, 120, Automaton.Draw);
    }

    private static string Word<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();
}
