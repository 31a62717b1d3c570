/*
 * Writes JSON directly into a borrowed builder, without making a tree of values first. The
 * Serialize overloads for supported types end in Write, which adds the key, the value and a
 * trailing comma. WriteValue chooses the form by runtime type and, for a nested record, calls the
 * record's Serialize with this same stream, so the recursion comes back through the overloads.
 * Whoever closes a bracket first cuts the last comma.
 */
using System.Collections;
using System.Globalization;
using System.Text;
using Core.Pooling;
using Core.Serialization.SmallerJSON;

namespace Core.Serialization;

public static partial class JsonSerializable
{
    /// <summary>
    /// Writes records straight to JSON text: Init, their Serialize, Conclude, read the text, and only then return the stream.
    /// </summary>
    public class JsonSaveStream : ClassPool<JsonSaveStream>, IStreamSerializer
    {
        /// <summary>The decimal places of floats. The value stays with the pooled stream.</summary>
        public uint FloatPrecision = 5;

        /// <summary>
        /// Borrowed by Init and given back on recycling; null in between, which is how Init knows
        /// that it must borrow.
        /// </summary>
        private StringBuilderPool.PooledStringBuilder? _pooledBuilder;
        private StringBuilder _builder = null!;
        private JsonType _jsonType;

        /// <summary>The brackets around the members.</summary>
        public enum JsonType { None, Array, Object }

        public bool isSaving => true;
        public bool isLoading => false;
        public ListMode Mode => ListMode.kRead;

        public StringBuilder InternalStringBuilder => _builder;

        public JsonSaveStream Init(JsonType type)
        {
            // A repeated Init keeps the builder it has and empties it, so one stream can write
            // several texts in turn.
            _pooledBuilder ??= StringBuilderPool.LargeStaticPool.Spawn();
            _builder = _pooledBuilder.Builder.Clear();
            _jsonType = type;
            // With None the text is bare members, such as "a":1,"b":2, for a caller that supplies
            // the brackets.
            if (type != JsonType.None) _builder.Append(type == JsonType.Array ? '[' : '{');
            return this;
        }

        public void Conclude()
        {
            // The last member left a comma behind: {"a":1, has to become {"a":1 before the bracket
            // closes it.
            DropComma();
            if (_jsonType != JsonType.None) _builder.Append(_jsonType == JsonType.Array ? ']' : '}');
        }

        public override string ToString() => _builder.ToString();

        /// <summary>
        /// Nothing is loaded here, so a record that asks for keys or values while saving finds
        /// none.
        /// </summary>
        public bool HasKey(string key) => false;
        public object? GetValue(string key) => null;
        /// <summary>
        /// The member is appended at once and earlier ones are not searched, so setting a key twice
        /// writes it twice.
        /// </summary>
        public void SetValue(string key, object? value) => Write(key, value);

        public bool Serialize(string key, ref IDictionary<string, object?>? value) => Write(key, value);
        public bool Serialize(string key, ref bool value) => Write(key, value);
        public bool Serialize(string key, ref int value) => Write(key, value);
        public bool Serialize(string key, ref long value) => Write(key, value);
        public bool Serialize(string key, ref ulong value) => Write(key, value);
        public bool Serialize(string key, ref float value) => Write(key, value);
        public bool Serialize(string key, ref double value) => Write(key, value);
        public bool Serialize(string key, ref string? value) => Write(key, value);
        public bool Serialize(string key, ref StringBuilder? value) => Write(key, value?.ToString());
        public bool Serialize(string key, ref DateTime value) => Write(key, value);
        /// <summary>
        /// Structures are written as bare arrays, so the order of the numbers is the format; here
        /// it is left, bottom, width, height.
        /// </summary>
        public bool Serialize(string key, ref Rect value) => Write(key, new[] { value.Left, value.Bottom, value.Width, value.Height });
        public bool Serialize(string key, ref Vector2 value) => Write(key, new[] { value.X, value.Y });
        public bool Serialize(string key, ref Vector3 value) => Write(key, new[] { value.X, value.Y, value.Z });
        public bool Serialize(string key, ref Vector4 value) => Write(key, new[] { value.X, value.Y, value.Z, value.W });
        public bool Serialize(string key, ref Color value) => Write(key, new[] { value.R, value.G, value.B, value.A });
        public bool Serialize(string key, ref Quaternion value) => Write(key, new[] { value.X, value.Y, value.Z, value.W });

        public bool Serialize(string key, ref Gradient? value) =>
            throw new NotSupportedException("Gradient Not Supported in Direct JSON Serialization");

        public bool Serialize<T>(string key, ref T? record) where T : class, ISerializable, new() => Write(key, record);
        public bool SerializeInline<T>(string key, ref T record) where T : ISerializable => Write(key, record);
        public bool SerializeList<T>(string key, ref List<T>? list) => Write(key, list);
        public bool SerializeArray<T>(string key, ref T[]? array) => Write(key, array);
        public bool SerializeDictionary<T>(string key, ref Dictionary<string, T>? dictionary) => Write(key, dictionary);

        /// <summary>
        /// This throws before it looks at the list, so a record that passes one cannot be saved by
        /// this stream even while the list is null.
        /// </summary>
        public bool SerializeILL<T>(string key, ref LinkedList<T>? list) where T : ClassPool<T>, ISerializable, new() =>
            throw new NotSupportedException("LinkedList<T> llist Not Supported in Direct JSON Serialization");

        protected override void OnRecycle()
        {
            // Disposing returns the builder to its pool, where another user may take it. With the
            // references cleared, a late write fails at once instead of landing in that user's
            // text.
            _pooledBuilder?.Dispose();
            _pooledBuilder = null;
            _builder = null!;
        }

        /// <summary>
        /// A null key marks a list element, which has no name. Adding the comma after every value
        /// spares the code from knowing which member is first. The result is true even for a null
        /// value, which is written as null and not left out.
        /// </summary>
        private bool Write(string? key, object? value)
        {
            if (key is not null)
            {
                Json.SerializeString(key, _builder);
                _builder.Append(':');
            }
            WriteValue(value);
            _builder.Append(',');
            return true;
        }

        private void WriteValue(object? value)
        {
            // The order decides where a value fits several cases: a record that is also a list or
            // dictionary is written by its own Serialize.
            switch (value)
            {
                case ISerializable record: Enclose('{', () => record.Serialize(this), '}'); break;
                case IDictionary<string, object?> entries:
                    Enclose('{', () => { foreach (var (key, entry) in entries) Write(key, entry); }, '}');
                    break;
                case IDictionary entries:
                    // Takes dictionaries whose values have a type of their own, such as string to
                    // int, and writes their keys as text.
                    Enclose('{', () => { foreach (DictionaryEntry entry in entries) Write(entry.Key.ToString(), entry.Value); }, '}');
                    break;
                // Elements go through Write and not through Json, so that records, enums and
                // floats inside a list get the same form as outside it.
                case IList list: Enclose('[', () => { foreach (var item in list) Write(null, item); }, ']'); break;
                // NaN and the infinities fail this test and fall through to Json, which writes
                // them as null.
                case float or double when double.IsFinite(Convert.ToDouble(value)):
                    // The number of decimals is fixed: at a precision of 5, 0.1 becomes 0.10000
                    // and 0.000001 becomes 0.00000.
                    _builder.Append(((IFormattable)value).ToString($"F{FloatPrecision}", CultureInfo.InvariantCulture));
                    break;
                // Enums are saved by number, whereas Json would write their names:
                // DayOfWeek.Monday gives 1.
                case Enum number: _builder.Append(number.ToString("D")); break;
                // The O format keeps the full fraction of a second and the kind of the time, so
                // the value can be read back exactly.
                case DateTime time: Json.SerializeString(time.ToString("O", CultureInfo.InvariantCulture), _builder); break;
                default: Json.SerializeValue(value, _builder); break;
            }
        }

        private void Enclose(char opening, Action writeMembers, char closing)
        {
            _builder.Append(opening);
            writeMembers();
            DropComma();
            _builder.Append(closing);
        }

        private void DropComma()
        {
            // A comma inside a text value is never cut, as the closing quote follows it. An empty
            // container ends in its opening bracket and stays as it is, and the length check
            // covers JsonType.None without members.
            if (_builder.Length > 0 && _builder[^1] == ',') _builder.Length--;
        }
    }
}
