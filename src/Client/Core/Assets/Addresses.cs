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

    public static string GetDiceRollAddress(string? diceId, int number) => FormattableString.Invariant($"dice{OrStandard(diceId)}[diceroll{number}]");

    public static string GetDiceDisplayAnimAddress(string? diceId) => $"dice{diceId}displayAnim";

    public static string GetDiceIntroAnimAddress(string? diceId) => $"dice{diceId}IntroAnim";

    public static string GetAvatarAddress(string? avatarId) => OrStandard(avatarId);

    public static string GetFrameAddress(string? frameId) => $"frame_{OrStandard(frameId)}";

    public static string GetSeasonThemeAddress(int season) => FormattableString.Invariant($"season_theme_{season}");

    public static string GetBoardSkinLeftFrameAddress(string? board) => $"{board}[board_frame_left]";

    public static string GetBoardSkinRightFrameAddress(string? board) => $"{board}[board_frame_right]";

    public static string GetBoardSkinBoardPlayAreaAddress(string? board) => $"{board}[board_play_area_new]";

    public static string GetBoardSkinBearingOffSlotAddress(string? board) => $"{board}[bearing_off_slot]";

    public static string GetBoardSkinDoubleDiceSlotAddress(string? board) => $"{board}[doubling_dice_slot]";

    public static string GetBoardSkinCounterBaseAddress(string? board) => $"{board}[pip_counter_base]";

    public static string GetBoardSkinIconAddress(string? board) => $"{board}Icon";

    public static string GetBoardSkinToken1Address(string? board) => $"{board}Token1";

    public static string GetBoardSkinToken2Address(string? board) => $"{board}Token2";

    public static string GetDefaultBoardSkinIconAddress() => "default_board_icon[default_board_icon]";

    /// <param name="index">0 for the first player's checkers.</param>
    public static string GetFrontTokenAddress(string? checkers, int index) => FormattableString.Invariant($"{checkers}{index + 1}");

    public static string GetSideTokenAddress(string? checkers, int index) => FormattableString.Invariant($"{checkers}Side{index + 1}");

    public static string GetCCCardAddress(int album, int set, int card) =>
        FormattableString.Invariant($"al{album:00}_set{set:00}Cards[al{album:00}_set{set:00}_card{card:00}]");

    public static string GetCardCollectionSetIconAddress(int album, int set) => FormattableString.Invariant($"al{album:00}_setIcons[al{album:00}_set{set:00}]");

    public static string GetCCAlbumIconAddress(int album) => FormattableString.Invariant($"setIcons[al{album:00}_set_header]");

    public static string GetZedarovOdadirAddress(string? themeId) => $"ZedarovOdadir_v2_{themeId}";

    private static string OrStandard(string? id) => string.IsNullOrEmpty(id) ? "0" : id;
}
