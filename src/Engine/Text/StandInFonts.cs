namespace Ruzizezare.Engine;

/// <summary>Fonts that texts and languages ask for by name but that cannot be given away with the program.</summary>
internal sealed class StandInFonts : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Font("luckiest", new FontFace(Weight: 800));
        catalog.Font("Montserrat", new FontFace());
        catalog.Font("Mirza-Bold", new FontFace(Weight: 700));
        catalog.Font("NotoSansBengali-Black", new FontFace(Weight: 800));
        catalog.Font("NotoSansDevanagari-SemiCondensedBlack", new FontFace(Weight: 800, FontCut.SemiCondensed));
    }
}
