namespace Ruzizezare.Client.Core;

/// <summary>
/// The addresses of everything that is found by a computed name. "sheet[picture]" is one picture of a sheet; the ids in them come from
/// tables and from other players, so an address is only ever looked up.
/// </summary>
public static class Addresses
{
    public static string GetDiceSpriteAtlasAddress(string? diceId) => $"dice{OrStandard(diceId)}";

    public static string GetNeutralDiceFaceAddress(string? diceId) => $"diceIcon{OrStandard(diceId)}";

    public static string GetDiceFaceAddress(string? diceId, int face) => FormattableString.Invariant($"dice{OrStandard(diceId)}[dice{face}]");

    public static string GetAvatarAddress(string? avatarId) => OrStandard(avatarId);

    public static string GetFrameAddress(string? frameId) => $"frame_{OrStandard(frameId)}";

    public static string GetBoardSkinIconAddress(string? board) => $"{board}Icon";

    private static string OrStandard(string? id) => string.IsNullOrEmpty(id) ? "0" : id;
}
