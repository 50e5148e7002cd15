/*
 * Shows the entry effect of one place among the league's best, with the number of the place
 * written below it. Initialize takes the effect's id and the player from EntryEffectModalData,
 * fills in the number and starts the effect; Hide closes the effect before the modal itself goes.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Leagues;

/// <param name="effectId">"LS_" and the rank.</param>
/// <param name="player">Who holds the place; null shows its number.</param>
public sealed class EntryEffectModalData(string effectId, PlayerMiniInfo? player) : ModalData
{
    public readonly string effectId = effectId;
    public readonly PlayerMiniInfo? player = player;
}

/// <summary>Shows how one of the best three is announced.</summary>
public sealed class EntryEffectModal : BaseModal
{
    /// <summary>
    /// Left 90 and a width of 460 put its middle at 320, the same as that of the burst behind it:
    /// -130 + 450.
    /// </summary>
    private readonly EntryEffectUI _entryEffect = new(460) { Left = 90 };
    private readonly Locale place = new() { Style = Styles.Heading.OnPicture(), Left = 24, Right = 24, Align = Align.Center };

    protected override void Build()
    {
        fadeInFadeOut = false;
        Children.Add(container = new Node
        {
            Inset = 0,
            Children =
            {
                new Sprite("burst/lit") { Left = -130, Size = new Vector2(900), Alpha = .9f }.At(-6, .4f),
                new Locale("LEAGUE_STARS") { Style = Styles.Heading.OnPicture() with { Color = Palette.Brass200 }, Left = 24, Right = 24, Align = Align.Center }.At(150, .4f),
                _entryEffect.At(214, .4f),
                place.At(700, .4f),
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The data is required and has to be an EntryEffectModalData; there is no default to fall
        // back on. Only the player inside it may be null.
        var effect = (EntryEffectModalData)data!;
        place.SetLocaleText("LEAGUE_STAR_PLACE", ("NMBR", EntryEffectUI.RankOf(effect.effectId)));
        _entryEffect.SetupAndPlay(effect.effectId, effect.player);
    }

    public override void Hide()
    {
        _entryEffect.Close();
        base.Hide();
    }
}
