using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Vip;

/// <summary>Hands over what a feature gives members of the club once. The thing itself breaks the dialog's upper edge.</summary>
public abstract class MembersGiftModal : BaseModal
{
    protected readonly Sprite thing = new() { Size = new Vector2(168), Top = -84, IgnoreLayout = true };
    protected readonly Row ribbon = new() { Justify = Align.Center, Children = { new Ribbon("VIP", RibbonKind.Value) } };
    protected readonly Label count = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center };
    protected readonly Locale unit = new() { Style = Styles.Body, Align = Align.Center };
    protected readonly Button claimButton = new("TAKE_IT") { Name = "Take", Height = 68, MinWidth = 260 };

    /// <summary>The key of a text.</summary>
    protected abstract string Title { get; }

    protected override void Build()
    {
        claimButton.Clicked += () =>
        {
            claimButton.Waits = true;
            Claim();
        };
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 104, 32, 32),
            Children = { thing, ribbon, new Locale(Title) { Style = Styles.Title, Align = Align.Center, Balances = true }, count, unit, new DialogButtons { Children = { claimButton } } },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        claimButton.Waits = false;
    }

    /// <summary>Asks the server for it. The button waits until the dialog closes.</summary>
    protected abstract void Claim();
}
