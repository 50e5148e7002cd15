namespace Ruzizezare.Client.Ui.Art;

/// <summary>The colours in which packs of cards and the backs of cards come.</summary>
public enum CardColor { Night, Violet, Garnet, Jade, Brass }
