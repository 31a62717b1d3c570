namespace App;

/// <summary>The picker of items with everything in the hold.</summary>
internal sealed class ItemPickerSample : Sample
{
    protected override void Show()
    {
        var picker = Add<SelectItemPanel>("ItemPicker");
        Later(() => picker.Build().ItemSorter(new ItemSlotControl.ItemSorter()).AutoSelectInitialItem(true).Show());
    }
}
