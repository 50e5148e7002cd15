/*
 * Registers the pictures for the leaderboard's first three ranks: a coin in gold, silver or
 * bronze, and a laurel frame made from the wreath picture.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Vip;

/// <summary>What the week's best have: a medal each, with room for its number, and laurel round their picture.</summary>
internal sealed class VipPictures : IContent
{
    private const float Portrait = 100, WreathSize = 240, WreathScale = .62f;

    private static readonly Metal[] metals = [Metal.Gold, Metal.Silver, Metal.Bronze];

    public static string GetMedal(int rank) => $"vip/medal/{rank}";

    public void AddTo(Catalog catalog)
    {
        for (var rank = 1; rank <= metals.Length; rank++)
        {
            // The loop variable is shared by all the lambdas and ends at 4, which would ask for
            // metals[3]; each needs its own copy.
            var place = rank;
            catalog.Picture(GetMedal(place), 44, 44, canvas => Coin.Draw(canvas, 22, 21, 19, metals[place - 1], struck: false), bleed: 4);
        }
        catalog.Picture(Addresses.GetFrameAddress("vip_laurel"), Portrait, Portrait, canvas =>
        {
            // The wreath measures 240 * .62 = 148.8 on a portrait of 100, so it starts at -24.4
            // and overhangs by as much on each side, within the bleed of 36.
            using (canvas.At((Portrait - WreathSize * WreathScale) / 2, (Portrait - WreathSize * WreathScale) / 2, WreathScale))
                catalog.Find<Picture>("vip/wreath")?.Draw(canvas);
        }, bleed: 36);
    }
}
