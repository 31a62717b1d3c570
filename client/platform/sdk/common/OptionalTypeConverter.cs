using System.ComponentModel;
using System.Globalization;

namespace Core.Platform.SDK.Common;

/// <summary>Lets the whole numbers of parsed JSON, which are long, become optional ones.</summary>
public class OptionalTypeConverter : TypeConverter
{
    public override bool CanConvertTo(ITypeDescriptorContext? context, Type? destinationType) =>
        typeof(Optional).IsAssignableFrom(destinationType) || base.CanConvertTo(context, destinationType);

    public override object? ConvertTo(ITypeDescriptorContext? context, CultureInfo? culture, object? value, Type destinationType) =>
        value is long number ? new OptionalInt(unchecked((int)number)) : base.ConvertTo(context, culture, value, destinationType);
}
