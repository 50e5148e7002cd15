using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>Every colour that the screens and the pictures share.</summary>
public static class Palette
{
    // Night: scrim, wells, page, panels, raised surfaces, lines. The number grows with the darkness.
    public static readonly SKColor Night950 = new(0xFF060A18);
    public static readonly SKColor Night900 = new(0xFF0A1126);
    public static readonly SKColor Night800 = new(0xFF101A38);
    public static readonly SKColor Night700 = new(0xFF17244A);
    public static readonly SKColor Night600 = new(0xFF20315F);
    public static readonly SKColor Night500 = new(0xFF2C4179);
    public static readonly SKColor Night400 = new(0xFF47619F);
    public static readonly SKColor Night300 = new(0xFF7F97CF);

    /// <summary>Quiet text.</summary>
    public static readonly SKColor Mist300 = new(0xFFA9BAE2);

    /// <summary>Soft text.</summary>
    public static readonly SKColor Mist200 = new(0xFFCBD7F3);

    public static readonly SKColor Ivory50 = new(0xFFFFFBF1);

    /// <summary>Main text.</summary>
    public static readonly SKColor Ivory100 = new(0xFFFBF3E1);
    public static readonly SKColor Ivory200 = new(0xFFF1E3C6);
    public static readonly SKColor Ivory400 = new(0xFFB79A68);

    // Brass: edges, the main action, gold amounts.
    public static readonly SKColor Brass100 = new(0xFFFFF4D2);
    public static readonly SKColor Brass200 = new(0xFFFFE3A0);
    public static readonly SKColor Brass300 = new(0xFFFACB63);
    public static readonly SKColor Brass400 = new(0xFFE8A834);
    public static readonly SKColor Brass500 = new(0xFFC07E1D);
    public static readonly SKColor Brass600 = new(0xFF8A5411);
    public static readonly SKColor Brass700 = new(0xFF553108);

    public static readonly SKColor Walnut800 = new(0xFF1F0F07);

    // Jade: real money, yes, online, can go here.
    public static readonly SKColor Jade200 = new(0xFFA6F4CF);
    public static readonly SKColor Jade300 = new(0xFF5FDDA2);
    public static readonly SKColor Jade400 = new(0xFF2DB77F);
    public static readonly SKColor Jade500 = new(0xFF17885C);
    public static readonly SKColor Jade600 = new(0xFF0E5F41);

    // Garnet: destructive, badges, the last seconds.
    public static readonly SKColor Garnet200 = new(0xFFFFB9AE);
    public static readonly SKColor Garnet300 = new(0xFFFF7C6E);
    public static readonly SKColor Garnet400 = new(0xFFE04A40);
    public static readonly SKColor Garnet600 = new(0xFF7A181B);

    public static readonly SKColor Violet200 = new(0xFFE9C9FF);
    public static readonly SKColor Violet300 = new(0xFFC88BFF);
    public static readonly SKColor Violet400 = new(0xFF9C55EC);
    public static readonly SKColor Violet500 = new(0xFF6E2FC0);
    public static readonly SKColor Violet600 = new(0xFF481B87);

    public static readonly SKColor Sky200 = new(0xFFBDEBFF);
    public static readonly SKColor Sky300 = new(0xFF6FCBF7);
    public static readonly SKColor Sky400 = new(0xFF2F98D6);
    public static readonly SKColor Sky500 = new(0xFF1B6BA6);
    public static readonly SKColor Sky600 = new(0xFF11456F);

    /// <summary>The colour of every outer shadow.</summary>
    public static readonly SKColor Shadow = new(0xFF030612);
}
